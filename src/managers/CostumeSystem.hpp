// What the cats wear. Skins that have just come are marked by the records of their badges until the player looks.
#pragma once

class CostumeSystem {
public:
  void RemindOfSkins();  // marks the tabs with a skin that can be paid, once for each player
};
