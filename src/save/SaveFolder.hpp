// The folder in which the save lives, reduced to what SaveFile does there, so that a test can be the disk: lose what
// was not flushed, or run full at any call. A call that fails throws std::system_error.
#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

class SaveFolder {
public:
  virtual ~SaveFolder() = default;

  virtual bool exists(const std::string& name) = 0;
  virtual std::vector<uint8_t> read(const std::string& name, size_t most) = 0;  // no more than the first bytes

  virtual int create(const std::string& name) = 0;  // a new file, also where an old one was
  virtual void write(int file, std::span<const uint8_t> bytes) = 0;
  virtual void flush(int file) = 0;  // what was written survives a power failure
  virtual void close(int file) = 0;

  virtual void rename(const std::string& from, const std::string& to) = 0;  // replaces "to" in one step
  virtual void flushNames() = 0;                                            // so do new names
};

// The real one. It is made where it is missing, and belongs to one running game: a second throws SaveUnavailable.
std::shared_ptr<SaveFolder> openSaveFolder(const std::string& path);
