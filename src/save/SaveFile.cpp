#include "save/SaveFile.hpp"

#include "engine/Log.hpp"
#include "framework/TimeSystem.hpp"
#include "save/SaveFolder.hpp"

#include <charconv>
#include <system_error>

namespace {

const std::string saveName = "Master.dat";
const std::string backupName = saveName + ".savebackup";
const std::string downloadName = saveName + ".backup";
const std::string unfinishedName = saveName + ".tmp";
const std::string replacedName = saveName + ".replaced";

constexpr int64_t backupPeriod = 7200 * GameTime::PerSecond;

struct OpenFile {
  SaveFolder& folder;
  int number;

  ~OpenFile() { folder.close(number); }
};

}  // namespace

SaveFile::SaveFile(std::shared_ptr<SaveFolder> folder) : folder_(std::move(folder)) {}

// --- writing ---

// The backup follows also when the save could not be written: one of the two may still find room.
bool SaveFile::write(Bytes bytes) {
  if (bytes.empty() || bytes.size() > largest) {
    engine::log::error("A save of {} bytes could not be read again", bytes.size());
    return false;
  }
  bool safe = replace(saveName, bytes);
  if (isBackupDue()) replace(backupName, bytes);
  return safe;
}

// The new content is on the disk before it gets the name, so the name never leads to half a file.
bool SaveFile::replace(const std::string& name, Bytes bytes) {
  try {
    {
      OpenFile file{*folder_, folder_->create(unfinishedName)};
      folder_->write(file.number, bytes);
      folder_->flush(file.number);
    }
    folder_->rename(unfinishedName, name);
    folder_->flushNames();
    return true;
  } catch (const std::system_error& fault) {
    engine::log::warning("Failed Save File  = {}", fault.what());
    return false;
  }
}

bool SaveFile::isBackupDue() const {
  if (engine::log::errorCount() > 0) {
    engine::log::info("Error Log is Larger than 0");
    return false;
  }
  std::optional<std::string> last = lastBackupTime();
  if (!last) return true;
  int64_t ticks = 0;
  const char* end = last->data() + last->size();
  auto parsed = std::from_chars(last->data(), end, ticks);
  if (parsed.ec != std::errc() || parsed.ptr != end) return false;
  int64_t now = TimeSystem::GetCurTime().ticks;
  return ticks > now || ticks <= now - backupPeriod;  // a time still to come was stored while the clock was wrong
}

// --- reading ---

SaveFound SaveFile::read(const Take& take) {
  try {
    return offer(take);
  } catch (const std::system_error& fault) {
    throw SaveUnavailable(
        fmt::format("The save is there but cannot be used now, and stays as it is: {}", fault.what()));
  }
}

// A backup without a save counts too: the game may have ended while it put a damaged save aside.
SaveFound SaveFile::offer(const Take& take) {
  std::vector<std::string> damaged;
  std::vector<uint8_t> bytes;
  std::string taken;
  for (auto& name : {downloadName, saveName, backupName}) {
    if (!folder_->exists(name)) continue;
    bytes = content(name);
    if (!bytes.empty() && take(bytes)) {
      taken = name;
      break;
    }
    damaged.push_back(name);
  }
  for (auto& name : damaged) putAside(name);
  if (taken.empty()) return damaged.empty() ? SaveFound::Nothing : SaveFound::Damage;
  if (taken == backupName) write(bytes);
  if (taken == downloadName) {
    keepReplaced();
    folder_->rename(downloadName, saveName);  // one step, so no later start finds it again
    folder_->flushNames();
  }
  return SaveFound::Save;
}

// None when the file is too large to be a save. So too for a download that the disk does not give: there is still the
// player's own save, while a save that may be whole must not be passed over.
std::vector<uint8_t> SaveFile::content(const std::string& name) const {
  try {
    std::vector<uint8_t> bytes = folder_->read(name, largest + 1);
    if (bytes.size() <= largest) return bytes;
    engine::log::warning("{} is too large to be a save", name);
  } catch (const std::system_error& fault) {
    if (name != downloadName) throw;
    engine::log::warning("The downloaded save cannot be read: {}", fault.what());
  }
  return {};
}

void SaveFile::putAside(const std::string& name) {
  int number = 1;
  auto kept = [&] { return fmt::format("{}.damaged{}", saveName, number); };
  while (folder_->exists(kept())) ++number;
  folder_->rename(name, kept());
  folder_->flushNames();
  engine::log::warning("{} is damaged and was kept as {}", name, kept());
  setAside.push_back(kept());
}

// The last five, the latest first. Each step is a rename, so none but the oldest can get lost.
void SaveFile::keepAsReplaced(const std::string& name) {
  static constexpr int mostKept = 5;
  auto kept = [](int number) { return number == 1 ? replacedName : fmt::format("{}.{}", replacedName, number); };
  int number = 1;
  while (number < mostKept && folder_->exists(kept(number))) ++number;
  for (; number > 1; --number) folder_->rename(kept(number - 1), kept(number));
  folder_->rename(name, replacedName);
}

void SaveFile::keepReplaced() {
  if (!folder_->exists(saveName)) return;
  // Earlier versions kept all of them, the latest last.
  for (int number = 2; folder_->exists(replacedName + std::to_string(number)); ++number)
    keepAsReplaced(replacedName + std::to_string(number));
  keepAsReplaced(saveName);
  engine::log::info("The save that was replaced is kept as {}", replacedName);
}

// --- the copy in the cloud ---

std::vector<uint8_t> SaveFile::saved() const {
  try {
    if (folder_->exists(saveName)) return content(saveName);
  } catch (const std::system_error& fault) {
    engine::log::warning("The save cannot be read for its upload: {}", fault.what());
  }
  return {};
}

bool SaveFile::keepDownload(Bytes bytes) { return replace(downloadName, bytes); }
