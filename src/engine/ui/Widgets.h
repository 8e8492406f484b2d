#pragma once

// All that a screen needs to work with its layout.
#include "engine/animation/Armature.h"
#include "engine/animation/Timelines.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/PageView.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TouchGroup.h"
