// Which page opens when something on the stage is tapped. The stage itself knows no pages.
#pragma once

void connectStagePages();  // once, at the start
