// Where the bytes of the player's save rest. UserDataSystem builds and reads them; the store knows files and copies.
#pragma once
#include <cstdint>
#include <functional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

enum class SaveFound : int {
  Nothing,  // a new player
  Save,     // a copy was taken
  Damage    // there were copies, but none could be read
};

// The game must not start, or it might overwrite what it cannot see. The text is for the player.
struct SaveUnavailable : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class SaveStore {
public:
  using Bytes = std::span<const uint8_t>;
  using Take = std::function<bool(Bytes)>;  // false when it cannot be read

  virtual ~SaveStore() = default;

  // Replaces the save. Before it returns true, the bytes are safe.
  virtual bool write(Bytes bytes) = 0;
  // Offers the copies, the best one first, until one is taken. Their bytes begin at a multiple of 8.
  virtual SaveFound read(const Take& take) = 0;

  // For the copy in the cloud: the save as it is stored, and a save that the next read offers before all others.
  virtual std::vector<uint8_t> saved() const = 0;  // empty when there is none
  virtual bool keepDownload(Bytes bytes) = 0;

  // Damaged files that were kept under these names. The code that tells the player empties the list.
  std::vector<std::string> setAside;
};
