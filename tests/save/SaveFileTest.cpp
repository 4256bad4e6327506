/*
 * Checks SaveFile against a FakeDisk that can fail at a chosen call or lose power, and against a
 * real folder. Saves are 64 equal bytes, so the number in them tells which save a start has found.
 * start() plays the next game: it reads a disk through a new SaveFile and turns the outcome into
 * one number. The power failure tests run it from beforeEachCall on every state the disk could be
 * left in. The folder tests at the end replace fsync() for the whole program.
 */
#include "engine/Log.hpp"
#include "engine/platform/Files.hpp"
#include "framework/TimeSystem.hpp"
#include "save/FakeDisk.hpp"
#include "save/SaveFile.hpp"

#include <cerrno>
#include <filesystem>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

using testing::AnyOf;
using testing::ElementsAre;

namespace {

// A stand-in for a save: readable only when it is whole.
std::vector<uint8_t> save(uint8_t number) { return std::vector<uint8_t>(64, number); }
// Three bytes are not 64, so start() turns this away.
const std::vector<uint8_t> damaged = {1, 2, 3};

// Which save a start with this disk finds: 0 for none, -1 for damage, -2 when the game does not start.
int start(std::shared_ptr<FakeDisk> disk) {
  // Stays -1 unless a whole save is offered, and so stands for damage at the end.
  int found = -1;
  auto take = [&](SaveStore::Bytes bytes) {
    // The size is compared first, so bytes[0] is not touched when the file is empty.
    bool whole = bytes.size() == 64 && std::ranges::count(bytes, bytes[0]) == 64;
    if (whole) found = bytes[0];
    return whole;
  };
  try {
    // read() has finished before found is looked at, so found already holds what take() accepted.
    return SaveFile(std::move(disk)).read(take) == SaveFound::Nothing ? 0 : found;
  } catch (const SaveUnavailable&) {
    return -2;
  }
}

class SaveFileTest : public testing::Test {
protected:
  // A logged error holds back the backup, so one left by an earlier test would change what write()
  // does.
  void SetUp() override { engine::log::reset(); }

  std::shared_ptr<FakeDisk> disk_ = std::make_shared<FakeDisk>();
};

}  // namespace

// Power failures at every moment of a few saves, each also with one call that fails.
TEST_F(SaveFileTest, NoReportedSaveIsEverLost) {
  int moments = 0, reportedFaults = 0;
  for (int fault : {0, ENOSPC, EIO})
    for (int failing = 0; failing < (fault ? 40 : 1); ++failing) {
      auto disk = std::make_shared<FakeDisk>();
      // Calls are counted from 0, so -1 matches none and the round without a fault runs
      // undisturbed.
      disk->failingCall = fault ? failing : -1;
      disk->fault = fault;
      int reported = 0, newest = 0;
      // Runs before the call takes effect. The outcomes are new disks without this hook or a
      // failing call, so starting from them does not lead back here.
      disk->beforeEachCall = [&] {
        for (auto& outcome : disk->afterPowerFailure()) {
          int found = start(outcome);
          // The save being written may already be found before write() has reported it, so
          // anything from the last reported to the newest is right.
          ASSERT_TRUE(found >= reported && found <= newest)
              << "found " << found << " after " << reported << ", call " << disk->calls << ", failing " << failing;
          ++moments;
        }
      };
      SaveFile file(disk);
      for (newest = 1; newest <= 4; ++newest) {
        if (file.write(save(uint8_t(newest))))
          reported = newest;
        else
          ++reportedFaults;
        // A failed ASSERT leaves just the lambda it stands in, so the test has to stop here by
        // itself.
        if (HasFatalFailure()) return;
      }
    }
  EXPECT_GT(moments, 1000);
  EXPECT_EQ(reportedFaults, 2 * 4 * 5);  // each call for the save itself, not those for the backup
}

// A start mends what it finds. It must not lose it when the power fails meanwhile, or a call.
TEST_F(SaveFileTest, AStartThatIsCutShortLosesNothing) {
  struct Case {
    const char* title;
    std::map<std::string, std::vector<uint8_t>> files;
    int found;
    // Differs from found just where a download would win: if reading that file fails, the older
    // save 5 is a right answer in place of 3.
    int withoutDownload = found;  // when just that file cannot be read
  };
  const Case cases[] = {
      {"only a save", {{"Master.dat", save(5)}}, 5},
      {"the save is damaged", {{"Master.dat", damaged}, {"Master.dat.savebackup", save(4)}}, 4},
      {"the save is empty", {{"Master.dat", {}}, {"Master.dat.savebackup", save(4)}}, 4},
      {"the save is gone", {{"Master.dat.savebackup", save(4)}}, 4},
      {"an older download wins", {{"Master.dat", save(5)}, {"Master.dat.backup", save(3)}}, 3, 5},
      {"the download is damaged", {{"Master.dat", save(5)}, {"Master.dat.backup", damaged}}, 5},
      {"all is damaged", {{"Master.dat", damaged}, {"Master.dat.savebackup", damaged}}, -1},
      {"an unfinished save", {{"Master.dat.tmp", damaged}}, 0},
  };
  // Round -1 has no fault and must find exactly the expected save. In the others one call fails,
  // and then the game may also refuse to start, which is -2.
  for (auto& test : cases)
    for (int failing = -1; failing < 20; ++failing) {
      auto disk = std::make_shared<FakeDisk>();
      for (auto& [name, bytes] : test.files) disk->put(name, bytes);
      disk->failingCall = failing;
      disk->fault = EIO;
      auto expectTheSave = [&](std::shared_ptr<FakeDisk> next) {
        if (test.found > 0)
          EXPECT_THAT(start(next), AnyOf(test.found, test.withoutDownload)) << test.title << ", failing " << failing;
      };
      disk->beforeEachCall = [&] {
        for (auto& outcome : disk->afterPowerFailure()) expectTheSave(outcome);
      };
      int found = start(disk);
      if (failing < 0)
        EXPECT_EQ(found, test.found) << test.title;
      else
        EXPECT_THAT(found, AnyOf(test.found, test.withoutDownload, -2)) << test.title << ", failing " << failing;
      // The same disk, now without faults: whatever the failed start left behind, the next one
      // must still find the save.
      disk->beforeEachCall = nullptr;
      disk->failingCall = -1;
      expectTheSave(disk);
    }
}

TEST_F(SaveFileTest, DamagedFilesAreKeptUnderNewNames) {
  // This number is taken, so the two files turned away below become 2 and 3 and the old one keeps
  // its content.
  disk_->put("Master.dat.damaged1", {9});
  disk_->put("Master.dat", damaged);
  disk_->put("Master.dat.savebackup", {4});
  SaveFile file(disk_);
  EXPECT_EQ(file.read([](auto) { return false; }), SaveFound::Damage);
  EXPECT_THAT(file.setAside, ElementsAre("Master.dat.damaged2", "Master.dat.damaged3"));
  EXPECT_TRUE(file.write(save(1)));
  EXPECT_THAT(disk_->at("Master.dat.damaged1"), ElementsAre(9));
  EXPECT_EQ(disk_->at("Master.dat.damaged2"), damaged);
  EXPECT_EQ(start(disk_), 1);
}

TEST_F(SaveFileTest, AFileTooLargeForASaveIsNotOffered) {
  // One byte over the limit. The reader accepts everything, so the Damage can come just from the
  // size.
  disk_->put("Master.dat", std::vector<uint8_t>(SaveFile::largest + 1));
  EXPECT_EQ(SaveFile(disk_).read([](auto) { return true; }), SaveFound::Damage);
}

TEST_F(SaveFileTest, BackupsFollowTheirRule) {
  // Sets the clock, so that the ages below are counted from a known time.
  TimeSystem::setCurTime({638'000'000'000'000'000});
  auto ago = [](int seconds) { return std::to_string(TimeSystem::GetCurTime().plusSeconds(-seconds).ticks); };
  struct Case {
    const char* title;
    std::optional<std::string> last;
    bool error, due;
  };
  // The limit lies between 7100 and 7201 seconds. A stored text that is no number holds the backup
  // back, while nothing stored lets it happen.
  const Case cases[] = {
      {"nothing stored", {}, false, true},       {"two hours old", ago(7201), false, true},
      {"not yet", ago(7100), false, false},      {"no number", "soon", false, false},
      {"an error in this run", {}, true, false},
  };
  for (auto& [title, last, error, due] : cases) {
    engine::log::reset();
    if (error) engine::log::error("made by a test");
    auto disk = std::make_shared<FakeDisk>();
    SaveFile file(disk);
    file.lastBackupTime = [last = last] { return last; };
    EXPECT_TRUE(file.write(save(1)));
    EXPECT_EQ(disk->has("Master.dat.savebackup"), due) << title;
  }
}

TEST_F(SaveFileTest, ADownloadIsTheSaveFromTheNextReadOn) {
  SaveFile file(disk_);
  file.write(save(8));
  EXPECT_TRUE(file.keepDownload(save(2)));
  // The download is waiting but has not replaced anything yet. The next start puts it in place of
  // 8.
  EXPECT_EQ(file.saved(), save(8));
  EXPECT_EQ(start(disk_), 2);
  file.write(save(9));
  EXPECT_EQ(start(disk_), 9);
  EXPECT_TRUE(file.keepDownload(save(3)));
  EXPECT_EQ(start(disk_), 3);
  // The latest replaced save has no number and older ones move up: 8 made way for 2, then 9 for 3.
  // Save 2 was overwritten by an ordinary write and is not kept.
  EXPECT_EQ(disk_->at("Master.dat.replaced"), save(9));
  EXPECT_EQ(disk_->at("Master.dat.replaced.2"), save(8));
}

TEST_F(SaveFileTest, TheLastFiveReplacedSavesStay) {
  auto kept = [this] {
    std::vector<uint8_t> numbers;
    // From the latest to the oldest. The last three names must end up unused, so a file left there
    // would show up as an extra number.
    for (auto* end : {"", ".2", ".3", ".4", ".5", ".6", "2", "3"})
      if (std::string name = std::string("Master.dat.replaced") + end; disk_->has(name))
        numbers.push_back(disk_->at(name).front());
    return numbers;
  };
  // As an earlier version left them: the latest last.
  disk_->put("Master.dat.replaced", save(1));
  disk_->put("Master.dat.replaced2", save(2));
  disk_->put("Master.dat.replaced3", save(3));
  disk_->put("Master.dat", save(4));
  auto load = [this](int number) {
    SaveFile(disk_).keepDownload(save(number));
    EXPECT_EQ(start(disk_), number);
  };
  // Save 4 makes way for 5, and the three old files line up behind it by age. After 6, 7 and 8 the
  // saves 1 and 2 have dropped out.
  load(5);
  EXPECT_THAT(kept(), ElementsAre(4, 3, 2, 1));
  for (int number : {6, 7, 8}) load(number);
  EXPECT_THAT(kept(), ElementsAre(7, 6, 5, 4, 3));

  // The disk fails once while they are moved, and the next start goes on.
  auto before = *disk_;
  // Each round starts from a copy of the same disk and lets a later call fail, until a start finds
  // 9 in spite of it.
  int found = 0;
  for (int failing = 2; found != 9; ++failing) {  // the download was looked for and read
    disk_ = std::make_shared<FakeDisk>(before);
    SaveFile(disk_).keepDownload(save(9));
    // The count goes on from the calls already made, so this is relative to the start below. The
    // second start is past the failing call.
    disk_->failingCall = disk_->calls + failing;
    disk_->fault = EIO;
    found = start(disk_);
    if (found != 9) EXPECT_EQ(start(disk_), 9) << failing;
    EXPECT_THAT(kept(), ElementsAre(8, 7, 6, 5, 4)) << failing;
  }
}

// The tests' own fsync(): that of some file systems knows no folders.
static bool refusesFolders = false;
// A definition in the program takes precedence over the C library's, so the code under test calls
// this one. Files, and folders while the flag is off, still reach the kernel through syscall().
extern "C" int fsync(int file) {
  struct stat about;
  bool isFolder = fstat(file, &about) == 0 && S_ISDIR(about.st_mode);
  if (!refusesFolders || !isFolder) return int(syscall(SYS_fsync, file));
  errno = EINVAL;
  return -1;
}

// On the real disk.
class SaveFolderTest : public testing::Test {
protected:
  // Clears what a run with the same process number may have left behind.
  void SetUp() override { std::filesystem::remove_all(path_); }
  void TearDown() override { std::filesystem::remove_all(path_); }

  std::string path_ = testing::TempDir() + "sawmill_folder_" + std::to_string(getpid());
};

TEST_F(SaveFolderTest, ASecondGameDoesNotStart) {
  auto first = openSaveFolder(path_);
  EXPECT_THROW(openSaveFolder(path_), SaveUnavailable);
  // Gives the folder up, after which it can be opened again.
  first.reset();
  EXPECT_NO_THROW(openSaveFolder(path_));
}

TEST_F(SaveFolderTest, WhatIsWrittenIsRead) {
  std::vector<uint8_t> read;
  auto take = [&](SaveStore::Bytes bytes) {
    read.assign(bytes.begin(), bytes.end());
    return true;
  };
  // Each SaveFile here is a temporary that is gone at the end of its statement. One that lived on
  // would keep the folder and make the next openSaveFolder() throw.
  EXPECT_EQ(SaveFile(openSaveFolder(path_)).read(take), SaveFound::Nothing);
  EXPECT_TRUE(SaveFile(openSaveFolder(path_)).write(save(1)));
  EXPECT_TRUE(SaveFile(openSaveFolder(path_)).write(save(2)));
  EXPECT_EQ(SaveFile(openSaveFolder(path_)).read(take), SaveFound::Save);
  EXPECT_EQ(read, save(2));
}

TEST_F(SaveFolderTest, ASaveThatTheDiskDoesNotGiveStaysAsItIs) {
  std::filesystem::create_directories(path_ + "/Master.dat");  // a folder cannot be read, not even by root
  // It must throw and not report Damage, because damaged files are renamed, and this one has to
  // stay in its place.
  EXPECT_THROW(SaveFile(openSaveFolder(path_)).read([](auto) { return true; }), SaveUnavailable);
  EXPECT_TRUE(std::filesystem::is_directory(path_ + "/Master.dat"));
}

TEST_F(SaveFolderTest, WhereFoldersCannotBeFlushedTheSaveIsStillWritten) {
  // The flag holds for the whole program and must be taken back below. EXPECT goes on after a
  // failure, so that line is reached.
  refusesFolders = true;
  EXPECT_TRUE(SaveFile(openSaveFolder(path_)).write(save(1)));
  EXPECT_TRUE(engine::replaceFile(path_ + "/preferences.txt", "LocalPushInit=1"));
  refusesFolders = false;
}
