// The outfits of the cats at the machines: which there are (table VillageCloth), how the player gets them, and who
// wears what. An outfit makes its machine better from the moment it is owned, worn or not.
//
//   btnGet->sell([this] { return WorkerSkins::offer(skin); });
#pragma once
#include "economy/Price.hpp"

#include <string>
#include <vector>

namespace Quenfel {
struct VillageClothData;
}

namespace WorkerSkins {

enum PriceType { Ad = -1, Free, Cash, Purchase, VillageCoin, AlreadyGet, OneTimeEvent };  // how one is obtained
enum Tab { Debarker, Sawmill, Cutting, Sanding, tabCount };                               // the kinds of machines

std::vector<int> machines(int tab);
std::vector<int> openMachines(int tab);
std::vector<const Quenfel::VillageClothData*> ofMachine(int machine);
std::string bonusText(int machine, int stat);  // what all owned outfits of a machine add to it together; empty: nothing

int worn(int machine);  // 0: nobody knows
void wear(int skin);    // an owned one; the cats of its machine change at once

// For gems, coins, or for free once its ads are watched. Not there for what is owned already or comes another way.
Offer offer(int skin);
void take(int skin);
int adsWatched(int skin);
void countAd(int skin);  // one was watched for it; the next one has to wait

}  // namespace WorkerSkins
