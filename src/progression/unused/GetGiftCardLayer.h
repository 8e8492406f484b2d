#pragma once

#include <string>
#include <vector>

#include "net/service/TcpCallback.h"
#include "ui/Dialog.h"

// Nothing in the game calls this. It is for whoever runs the game: orders gift cards from the game's service
// and lists their codes, to be copied one by one or all at once.
class GetGiftCardLayer : public Dialog, public TcpCallback {
 public:
  static GetGiftCardLayer* create() { return engine::make<GetGiftCardLayer>(); }
  GetGiftCardLayer();

  bool OnEventTCPSocketLink(bool connected) override;
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;

 private:
  void fill() override { showCodes(); }
  void showCodes();
  void fillRow(engine::Widget* row, int number);
  void order();
  void copyOne(int number);
  void copyAll();
  void deleteItem(engine::Node*);

  std::vector<std::string> codes_;
  std::string copied_;
};
