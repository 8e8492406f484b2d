#pragma once

class LayoutLayer;

// Opens another dialog or page over a page. It takes its usual place on the screen, wherever the page stands.
void openOver(LayoutLayer* page, LayoutLayer* dialog);
