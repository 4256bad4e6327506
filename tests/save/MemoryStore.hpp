/*
 * Implements SaveStore on a Disk held by shared_ptr, so the bytes outlive a single store and a
 * test can change them between a write and the next read.
 */
#pragma once
#include "save/SaveStore.hpp"

#include <memory>
#include <utility>
#include <vector>

// Keeps the saves in memory, so a test can look at them and start a second game with them.
class MemoryStore : public SaveStore {
public:
  struct Disk {
    std::vector<uint8_t> bytes, download;
    int writes = 0;
    bool full = false;
  };

  explicit MemoryStore(std::shared_ptr<Disk> disk) : disk_(std::move(disk)) {}

  bool write(Bytes bytes) override {
    if (disk_->full) return false;
    disk_->bytes.assign(bytes.begin(), bytes.end());
    ++disk_->writes;
    return true;
  }
  SaveFound read(const Take& take) override {
    // The exchange empties the download, so it replaces the save just once and later writes are
    // not undone by the next read.
    if (!disk_->download.empty()) disk_->bytes = std::exchange(disk_->download, {});
    if (disk_->bytes.empty()) return SaveFound::Nothing;
    return take(disk_->bytes) ? SaveFound::Save : SaveFound::Damage;
  }
  std::vector<uint8_t> saved() const override { return disk_->bytes; }
  bool keepDownload(Bytes bytes) override {
    disk_->download.assign(bytes.begin(), bytes.end());
    return true;
  }

private:
  std::shared_ptr<Disk> disk_;
};
