#include "core/CGlobalUnits.h"

CGlobalUnits g_GlobalUnits;
