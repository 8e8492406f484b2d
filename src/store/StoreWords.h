#pragma once

// For scripts: words that open the store's dialogs, as `open StoreDialog 5` and `open VipDialog 3`.
namespace StoreWords {
void registerAll();
}
