#include "save/SaveFolder.hpp"

#include "save/SaveStore.hpp"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <fmt/core.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

// Passes on what a system call returned, unless it failed.
template <class T>
T checked(T result, const char* what) {
  if (result < 0) throw std::system_error(errno, std::generic_category(), what);
  return result;
}

class Descriptor {
public:
  Descriptor(int number, const char* what) : number_(checked(number, what)) {}
  ~Descriptor() { ::close(number_); }
  Descriptor(const Descriptor&) = delete;
  operator int() const { return number_; }

private:
  int number_;
};

class DiskFolder : public SaveFolder {
public:
  // The lock ends with the process, however that ends.
  explicit DiskFolder(const std::string& path)
      : folder_(::open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC), "open the folder"),
        lock_(::openat(folder_, "Master.dat.lock", O_RDWR | O_CREAT | O_CLOEXEC, 0600), "open the lock") {
    if (::flock(lock_, LOCK_EX | LOCK_NB) == 0) return;
    if (errno == EWOULDBLOCK) throw SaveUnavailable("The game is already running.");
    checked(-1, "lock the folder");
  }

  bool exists(const std::string& name) override {
    struct stat about;
    if (::fstatat(folder_, name.c_str(), &about, 0) == 0) return true;
    if (errno != ENOENT) checked(-1, "look for a file");
    return false;
  }

  std::vector<uint8_t> read(const std::string& name, size_t most) override {
    Descriptor file(::openat(folder_, name.c_str(), O_RDONLY | O_CLOEXEC), "open");
    struct stat about;
    checked(::fstat(file, &about), "measure");
    std::vector<uint8_t> bytes(std::min(most, size_t(about.st_size)));
    size_t done = 0;
    while (done < bytes.size()) {
      size_t got = size_t(checked(::read(file, bytes.data() + done, bytes.size() - done), "read"));
      if (got == 0) break;
      done += got;
    }
    bytes.resize(done);
    return bytes;
  }

  // Never the old file again: after a failed flush the system may take its lost pages for written.
  int create(const std::string& name) override {
    ::unlinkat(folder_, name.c_str(), 0);
    return checked(::openat(folder_, name.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600), "create");
  }

  void write(int file, std::span<const uint8_t> bytes) override {
    while (!bytes.empty()) bytes = bytes.subspan(size_t(checked(::write(file, bytes.data(), bytes.size()), "write")));
  }
  void flush(int file) override { checked(::fsync(file), "flush"); }
  void close(int file) override { ::close(file); }

  void rename(const std::string& from, const std::string& to) override {
    checked(::renameat(folder_, from.c_str(), folder_, to.c_str()), "rename");
  }
  void flushNames() override { checked(::fsync(folder_), "flush the folder"); }

private:
  Descriptor folder_, lock_;
};

}  // namespace

std::shared_ptr<SaveFolder> openSaveFolder(const std::string& path) {
  try {
    std::filesystem::create_directories(path);
    return std::make_shared<DiskFolder>(path);
  } catch (const std::system_error& fault) {
    throw SaveUnavailable(fmt::format("The folder {} cannot hold the save: {}", path, fault.what()));
  }
}
