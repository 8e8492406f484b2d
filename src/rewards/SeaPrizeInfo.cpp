#include "rewards/SeaPrizeInfo.h"
