#include "ui/GameTools.h"

#include "core/saved/Base64.h"
#include "engine/files/KeyValueStore.h"

void GameTools::SaveDataByKey(const std::string& key, const std::string& value) {
  engine::KeyValueStore::setText(key, base64_encode(value));
}

std::string GameTools::LoadDataByKey(const std::string& key) {
  return base64_decode(engine::KeyValueStore::text(key));
}
