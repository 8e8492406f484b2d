#include "progression/GemHelper.h"

GemHelper* GemHelper::share() {
  static auto* helper = new GemHelper;
  return helper;
}

void GemHelper::add(int) {}

void GemHelper::sub(int) {}

void GemHelper::load() {}

void GemHelper::save() {}
