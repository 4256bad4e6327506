// Damaged files under the sanitizers: each is turned away as a whole or read as a state that can be saved again.
#include "engine/Log.hpp"
#include "save/MemoryStore.hpp"
#include "save/RandomPlayer.hpp"

#include <gtest/gtest.h>

namespace {

using Bytes = std::vector<uint8_t>;

// Repeats the same damage in each run of one build, because random_ starts from a fixed seed. The
// number in a failure message is therefore enough to find the save again.
class Vandal {
public:
  explicit Vandal(std::vector<Bytes> saves) : saves_(std::move(saves)) {}

  Bytes damagedSave() {
    Bytes bytes = saves_[below(saves_.size())];
    switch (below(6)) {
      case 0:
        bytes.resize(below(bytes.size()));
        break;
      case 1:
        splice(bytes, saves_[below(saves_.size())]);
        break;
      case 2:  // in the root
        flip(bytes, std::min<size_t>(bytes.size(), 400));
        break;
      // Cases 3, 4 and 5 end here, so about half of all damage is a few flipped bits anywhere in
      // the save.
      default:
        flip(bytes, bytes.size());
    }
    return bytes;
  }

private:
  // The end is excluded and must not be 0: end - 1 would wrap around to the largest size_t.
  size_t below(size_t end) { return std::uniform_int_distribution<size_t>(0, end - 1)(random_); }
  void flip(Bytes& bytes, size_t end) {
    for (size_t flips = below(3) + 1; flips > 0; --flips) bytes[below(end)] ^= uint8_t(1u << below(8));
  }
  void splice(Bytes& bytes, const Bytes& other) {
    // The length stays below both sizes, so both differences below are at least 1, as below()
    // needs. The piece overwrites bytes and leaves the size as it was.
    size_t length = below(std::min(bytes.size(), other.size()));
    std::copy_n(other.begin() + long(below(other.size() - length)), length,
                bytes.begin() + long(below(bytes.size() - length)));
  }

  std::vector<Bytes> saves_;
  std::mt19937 random_{1};
};

void readDamagedSaves(int count) {
  if (!Tables::IsCreate()) Tables::Create();
  auto disk = std::make_shared<MemoryStore::Disk>();
  std::vector<Bytes> saves;
  for (unsigned seed = 0; seed < 20; ++seed) {
    GameRoot root;
    GameRoot::UserData().useStore(std::make_unique<MemoryStore>(disk));
    RandomPlayer(seed, 3).play(GameRoot::UserData());
    ASSERT_TRUE(GameRoot::UserData().SaveFile());
    saves.push_back(disk->bytes);
  }
  Vandal vandal(saves);
  GameRoot root;
  auto& user = GameRoot::UserData();
  user.useStore(std::make_unique<MemoryStore>(disk));
  int read = 0;
  for (int i = 0; i < count; ++i) {
    // The store shares this disk, so the next Load() reads the damaged bytes.
    disk->bytes = vandal.damagedSave();
    if (user.Load() != SaveFound::Save) continue;
    ++read;
    // A state that was accepted must also survive a round trip: saved again, it has to load as a
    // whole save.
    ASSERT_TRUE(user.SaveFile()) << "damaged save " << i;
    ASSERT_EQ(user.Load(), SaveFound::Save) << "damaged save " << i;
  }
  EXPECT_GT(read, count / 50);  // or the damage is too coarse to reach the records
  EXPECT_LT(read, count);
}

}  // namespace

TEST(DamagedSaveTest, IsTurnedAwayOrReadWithinTheRules) { readDamagedSaves(3000); }
TEST(DamagedSaveTest, IsTurnedAwayOrReadWithinTheRulesLong) { readDamagedSaves(100'000); }
