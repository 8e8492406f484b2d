#pragma once

#include "Things.h"

// What a yacht is built and steered with.

void drawPlanks(Figure& figure, const Request& request);
void drawRope(Figure& figure, const Request& request);
void drawSail(Figure& figure, const Request& request);
void drawCompass(Figure& figure, const Request& request);
void drawSpyglass(Figure& figure, const Request& request);
void drawHelm(Figure& figure, const Request& request);
