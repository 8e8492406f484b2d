#pragma once

// Screens that no player gets to. Scripts open them, so that the tour can look at them, too.
void registerSpareScreens();
