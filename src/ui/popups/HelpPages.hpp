// Pages that explain one thing and have nothing but a file, a few lines long: HelpPage in the kit. Tutorials and the
// small question marks of other pages open them.
#pragma once
#include "framework/UIBase.hpp"

class PopupHelpInfo_Tutorial03 : public UIBase {  // forklifts
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfo_Tutorial03"};
};
class PopupHelpInfo_Tutorial06 : public UIBase {  // planters
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfo_Tutorial06"};
};
class PopupHelpInfo_Tutorial08 : public UIBase {  // orders
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfo_Tutorial08"};
};
class PopupHelpInfo_Tutorial09 : public UIBase {  // managers
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfo_Tutorial09"};
};
class PopupHelpInfoInvite : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfoInvite"};
};
class PopupHelpInfoFishpoint : public UIBase {  // biz points
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfoFishpoint"};
};
