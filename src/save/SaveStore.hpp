// Where the bytes of the player's save rest. UserDataSystem builds and reads them; the store knows files and copies.
#pragma once
#include <cstdint>
#include <functional>
#include <span>

class SaveStore {
public:
  using Bytes = std::span<const uint8_t>;
  enum class Found {
    Nothing,  // a new player
    Save,     // a copy was taken
    Damage    // there were copies, but none could be read
  };

  virtual ~SaveStore() = default;

  // Replaces the save. Before it returns true, the bytes are safe.
  virtual bool write(Bytes bytes) = 0;
  // Offers the copies, the best one first, until one is taken.
  virtual Found read(const std::function<bool(Bytes)>& take) = 0;
};
