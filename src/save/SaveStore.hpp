// Where the bytes of the player's save rest. UserDataSystem builds and reads them; the store knows files and copies.
#pragma once
#include <cstdint>
#include <functional>
#include <span>

enum class SaveFound : int {
  Nothing,  // a new player
  Save,     // a copy was taken
  Damage    // there were copies, but none could be read
};

class SaveStore {
public:
  using Bytes = std::span<const uint8_t>;

  virtual ~SaveStore() = default;

  // Replaces the save. Before it returns true, the bytes are safe.
  virtual bool write(Bytes bytes) = 0;
  // Offers the copies, the best one first, until one is taken. Their bytes must begin at a multiple of 8.
  virtual SaveFound read(const std::function<bool(Bytes)>& take) = 0;
};
