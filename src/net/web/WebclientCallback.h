#pragma once

#include <string>

// Who asks something of a web service. The answer no longer comes once the asker is gone.
class WebclientCallback {
 public:
  virtual ~WebclientCallback();
  // Code 0 means success; any other one comes without data.
  virtual void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                                    int code) = 0;
};
