// The save on disk: "Master.dat", a backup beside it, and for a while a copy that was downloaded. After a crash or a
// power failure at any moment there is either the last save that was reported as written or the one that was being
// written. Damaged files are never overwritten: they get another name. So does the save that gives way to a download,
// "Master.dat.replaced": whoever loaded the wrong game gives it its old name back. The four before it are kept, too.
#pragma once
#include "save/SaveStore.hpp"

#include <memory>
#include <optional>

class SaveFolder;

class SaveFile : public SaveStore {
public:
  static constexpr size_t largest = 16 << 20;  // bytes; a late player's save has less than one million

  explicit SaveFile(std::shared_ptr<SaveFolder> folder);

  bool write(Bytes bytes) override;
  // Throws SaveUnavailable when a file is there but the disk does not give it.
  SaveFound read(const Take& take) override;
  std::vector<uint8_t> saved() const override;
  bool keepDownload(Bytes bytes) override;

  // The ticks under "LAST_BACKUP_TIME" in the preferences, as they stand there. While there are none, every save has
  // its backup.
  std::function<std::optional<std::string>()> lastBackupTime = [] { return std::nullopt; };

private:
  bool replace(const std::string& name, Bytes bytes);
  bool isBackupDue() const;
  SaveFound offer(const Take& take);
  std::vector<uint8_t> content(const std::string& name) const;
  void putAside(const std::string& name);
  void keepReplaced();
  void keepAsReplaced(const std::string& name);

  std::shared_ptr<SaveFolder> folder_;
};
