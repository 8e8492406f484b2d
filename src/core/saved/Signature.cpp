#include "core/saved/Signature.h"

#include "core/config/Settings.h"
#include "core/saved/Md5.h"

std::string signatureOf(int64_t value) {
  return md5_str(std::to_string(value) + '|' + Settings::text("data.salt"));
}
