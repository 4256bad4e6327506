#include "ui/common/InsufficientGem.hpp"

#include "framework/GameTexts.hpp"
#include "ui/common/Toasts.hpp"

void ProjectUtility::InsufficientGem() { toastText(localized("str_toast_notenough_gem")); }
