/*
 * Keeps the save in a real directory through POSIX calls: file names are resolved against an open
 * descriptor of the folder, and failed calls become std::system_error with errno inside.
 * openSaveFolder makes and opens the folder and takes the lock that marks the game as running. A
 * save then goes through create, write, flush, close, rename and flushNames, and create first
 * looks whether the path still leads to the folder that is held.
 */
#include "save/SaveFolder.hpp"

#include "engine/platform/Files.hpp"
#include "save/SaveStore.hpp"

#include <cerrno>
#include <system_error>
#include <utility>

#include <fcntl.h>
#include <fmt/core.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

constexpr const char* lockName = "Master.dat.lock";

// Passes on what a system call returned, unless it failed.
template <class T>
T checked(T result, const char* action, const std::string& file) {
  if (result >= 0) return result;
  // errno is copied before the message is formatted, because formatting may change it.
  std::error_code fault(errno, std::generic_category());
  throw std::system_error(fault, fmt::format("{} {}", action, file));
}

// Owns one descriptor and can be moved but not copied, so no number is closed twice; -1 marks one
// that was moved from.
class Descriptor {
public:
  explicit Descriptor(int opened, const std::string& file) : number_(checked(opened, "open", file)) {}
  ~Descriptor() {
    if (number_ >= 0) ::close(number_);
  }
  Descriptor(Descriptor&& other) : number_(std::exchange(other.number_, -1)) {}
  // The old number goes into the temporary on the right, which closes it at the end of the
  // statement.
  Descriptor& operator=(Descriptor&& other) { return std::swap(number_, other.number_), *this; }
  operator int() const { return number_; }

private:
  int number_;
};

Descriptor openFolder(const std::string& path) {
  checked(engine::makeFolder(path) ? 0 : -1, "make", path);
  return Descriptor(::open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC), path);
}

class DiskFolder : public SaveFolder {
public:
  explicit DiskFolder(const std::string& path) : path_(path), folder_(openFolder(path)), lock_(lock()) {}

  bool exists(const std::string& name) override {
    struct stat about;
    if (::fstatat(folder_, name.c_str(), &about, 0) == 0) return true;
    // Only ENOENT means absent. If other faults did too, SaveFile could take a player with an
    // unreadable disk for a new one.
    if (errno != ENOENT) checked(-1, "look for", name);
    return false;
  }

  std::vector<uint8_t> read(const std::string& name, size_t most) override {
    // O_NONBLOCK keeps the opening of a named pipe from waiting for a writer; the check for a
    // plain file then turns it away.
    Descriptor file(::openat(folder_, name.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK), name);
    struct stat about;
    checked(::fstat(file, &about), "measure", name);
    if (!S_ISREG(about.st_mode))
      throw std::system_error(std::make_error_code(std::errc::invalid_argument), name + " is no plain file");
    // SaveFile asks for 16777217 bytes, one more than it accepts, so a file of 20000000 comes back
    // with 16777217 and is recognised as too large.
    std::vector<uint8_t> bytes(std::min(most, size_t(about.st_size)));
    size_t done = 0;
    while (done < bytes.size()) {
      size_t got = size_t(checked(::read(file, bytes.data() + done, bytes.size() - done), "read", name));
      // The file became shorter after it was measured; the resize below cuts off the unread rest.
      if (got == 0) break;
      done += got;
    }
    bytes.resize(done);
    return bytes;
  }

  // Never the old file again: after a failed flush the system may take its lost pages for written.
  int create(const std::string& name) override {
    makeAgain();
    ::unlinkat(folder_, name.c_str(), 0);
    return checked(::openat(folder_, name.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600), "create", name);
  }

  void write(int file, std::span<const uint8_t> bytes) override {
    while (!bytes.empty())
      bytes = bytes.subspan(size_t(checked(::write(file, bytes.data(), bytes.size()), "write", "the save")));
  }
  void flush(int file) override { checked(::fsync(file), "flush", "the save"); }
  void close(int file) override { ::close(file); }

  void rename(const std::string& from, const std::string& to) override {
    checked(::renameat(folder_, from.c_str(), folder_, to.c_str()), "rename", from);
  }
  void flushNames() override { checked(engine::flushFolder(folder_), "flush", "the folder of the save"); }

private:
  // It ends with the process, however that ends.
  Descriptor lock() {
    Descriptor lock(::openat(folder_, lockName, O_RDWR | O_CREAT | O_CLOEXEC, 0600), lockName);
    if (::flock(lock, LOCK_EX | LOCK_NB) == 0) return lock;
    if (errno == EWOULDBLOCK) throw SaveUnavailable("The game is already running.");
    checked(-1, "lock", path_);
    return lock;
  }

  // Somebody may have removed the folder while the game runs, or put another one in its place.
  void makeAgain() {
    struct stat held, named;
    checked(::fstat(folder_, &held), "look for", path_);
    if (::stat(path_.c_str(), &named) == 0 && held.st_ino == named.st_ino && held.st_dev == named.st_dev) return;
    folder_ = openFolder(path_);
    try {
      lock_ = lock();
    } catch (const SaveUnavailable& other) {
      // SaveFile::replace catches only std::system_error, so a lock held elsewhere has to arrive
      // as one to count as a failed save.
      throw std::system_error(std::make_error_code(std::errc::device_or_resource_busy), other.what());
    }
  }

  std::string path_;
  Descriptor folder_, lock_;
};

}  // namespace

std::shared_ptr<SaveFolder> openSaveFolder(const std::string& path) {
  try {
    return std::make_shared<DiskFolder>(path);
  } catch (const std::system_error& fault) {
    throw SaveUnavailable(fmt::format("The folder {} cannot hold the save: {}", path, fault.what()));
  }
}
