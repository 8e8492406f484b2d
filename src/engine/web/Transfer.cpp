#include "engine/web/Transfer.h"

#include "engine/files/Files.h"

namespace engine {

Transfer transferFrom(const std::string& url) {
  constexpr long kConnectSeconds = 10;
  Transfer transfer(curl_easy_init(), curl_easy_cleanup);
  if (!transfer) return transfer;
  curl_easy_setopt(transfer.get(), CURLOPT_URL, url.c_str());
  curl_easy_setopt(transfer.get(), CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(transfer.get(), CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(transfer.get(), CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
  // libcurl finds a desktop's root certificates, but not a phone's: there the game may bring its own.
  std::string trusted = Files::read(Files::root() + "lumaroke/cacert.pem");
  curl_blob list = {trusted.data(), trusted.size(), CURL_BLOB_COPY};
  if (!trusted.empty()) curl_easy_setopt(transfer.get(), CURLOPT_CAINFO_BLOB, &list);
  return transfer;
}

}  // namespace engine
