/*
 * Makes one static KnownScreen for each help page, under the name that ends its path; none of
 * these pages adds behaviour of its own to UIBase.
 */
#include "ui/popups/HelpPages.hpp"

#include "framework/UISystem.hpp"

static KnownScreen<PopupHelpInfo_Tutorial03> forklifts{"PopupHelpInfo_Tutorial03"};
static KnownScreen<PopupHelpInfo_Tutorial06> planters{"PopupHelpInfo_Tutorial06"};
static KnownScreen<PopupHelpInfo_Tutorial08> orders{"PopupHelpInfo_Tutorial08"};
static KnownScreen<PopupHelpInfo_Tutorial09> managers{"PopupHelpInfo_Tutorial09"};
static KnownScreen<PopupHelpInfoInvite> invite{"PopupHelpInfoInvite"};
static KnownScreen<PopupHelpInfoFishpoint> bizPoints{"PopupHelpInfoFishpoint"};
