// What the store sells and what it would cost. No money is ever asked for; prices are only shown.
#pragma once
#include <string>

namespace Quenfel {
struct ShopDataData;
}

namespace ProductCatalogue {

std::string amountOf(const std::string& product_id);  // "4.99"; nothing for an unknown product
std::string priceOf(const std::string& product_id);   // "$4.99"; nothing for an unknown product
std::string nameOf(const Quenfel::ShopDataData& product);

// The row that sells an offer package; null: it is not for sale.
const Quenfel::ShopDataData* ofPackage(int package);
std::string priceText(const Quenfel::ShopDataData& product);  // in gems or of the store

bool isOpenedHere(int product);  // some goods belong to the main sawmill only; whoever holds one uses it in its shop
bool isSoldHere(int product);    // some of those come with what they are for

}  // namespace ProductCatalogue
