// What players see of the ads and offers. The systems themselves know no pages.
#pragma once

void connectShopPages();  // once, at the start
