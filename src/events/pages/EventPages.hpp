// Lets the events open their pages.
#pragma once

void connectEventPages();
