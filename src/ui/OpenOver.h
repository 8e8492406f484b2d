#pragma once

class LayoutLayer;

// Opens another dialog or page over a page. It stands where it would by itself, wherever the page stands.
void openOver(LayoutLayer* page, LayoutLayer* dialog);
