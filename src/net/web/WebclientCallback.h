#pragma once

#include <string>

// Gets the answers to its requests to web services; none comes once it is destroyed.
class WebclientCallback {
 public:
  virtual ~WebclientCallback();
  // Code 0 means success; any other one comes without data.
  virtual void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                                    int code) = 0;
};
