#include "shop/PiggyBankData.hpp"

bool PiggyBankData::IsOldVersion() {
  if (PiggyBankVersion == -1) {
    PiggyBankVersion = PiggyBankLevel() == 1 ? 1 : 0;
    requestSave();
  }
  return PiggyBankVersion == 0;
}
