#pragma once
#include "save/SaveFolder.hpp"

#include <functional>
#include <map>
#include <system_error>

// A disk that forgets. It keeps apart what is visible now and what would survive a power failure: the content of a file
// is safe once it was flushed, the names once the folder was.
class FakeDisk : public SaveFolder {
public:
  std::function<void()> beforeEachCall;
  int failingCall = -1;  // counted from 0
  int fault = 0;         // errno
  int calls = 0;

  // Every state in which a power failure at this moment may leave the disk.
  std::vector<std::shared_ptr<FakeDisk>> afterPowerFailure() const {
    std::vector<std::shared_ptr<FakeDisk>> outcomes;
    for (auto& names : nameHistory_)
      for (int kept : {0, 1, 2}) {  // halves of what was not flushed
        auto disk = std::make_shared<FakeDisk>();
        for (auto& [name, file] : names) {
          auto bytes = file->bytes;
          if (!file->flushed) bytes.resize(bytes.size() * size_t(kept) / 2);
          disk->put(name, bytes);
        }
        outcomes.push_back(disk);
      }
    return outcomes;
  }

  void put(const std::string& name, std::vector<uint8_t> bytes) {
    names()[name] = std::make_shared<File>(File{std::move(bytes), true});
  }
  bool has(const std::string& name) { return names().contains(name); }
  const std::vector<uint8_t>& at(const std::string& name) { return names().at(name)->bytes; }

  bool exists(const std::string& name) override {
    call();
    return has(name);
  }
  std::vector<uint8_t> read(const std::string& name, size_t most) override {
    call();
    auto bytes = at(name);
    bytes.resize(std::min(most, bytes.size()));
    return bytes;
  }
  int create(const std::string& name) override {
    call();
    open_ = std::make_shared<File>();
    change([&](Names& names) { names[name] = open_; });
    return 1;
  }
  void write(int, std::span<const uint8_t> bytes) override {
    open_->bytes.assign(bytes.begin(), bytes.begin() + long(bytes.size() / 2));
    call();  // fails or ends in the middle
    open_->bytes.assign(bytes.begin(), bytes.end());
  }
  void flush(int) override {
    call();
    open_->flushed = true;
  }
  void close(int) override { open_.reset(); }
  void rename(const std::string& from, const std::string& to) override {
    call();
    change([&](Names& names) {
      names[to] = names.at(from);
      names.erase(from);
    });
  }
  void flushNames() override {
    call();
    nameHistory_ = {names()};
  }

private:
  struct File {
    std::vector<uint8_t> bytes;
    bool flushed = false;
  };
  using Names = std::map<std::string, std::shared_ptr<File>>;

  Names& names() { return nameHistory_.back(); }
  void change(const std::function<void(Names&)>& edit) {
    nameHistory_.push_back(names());
    edit(names());
  }
  void call() {
    if (beforeEachCall) beforeEachCall();
    if (calls++ == failingCall) throw std::system_error(fault, std::generic_category());
  }

  std::vector<Names> nameHistory_{{}};  // since the folder was flushed; the last is what is visible
  std::shared_ptr<File> open_;
};
