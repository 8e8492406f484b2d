#include "engine/base/NumberedTexts.h"

namespace engine {
namespace {

std::function<std::string(int)> texts;

}  // namespace

void NumberedTexts::setSource(std::function<std::string(int)> source) {
  texts = std::move(source);
}

std::string NumberedTexts::find(int number) {
  return texts ? texts(number) : std::to_string(number);
}

}  // namespace engine
