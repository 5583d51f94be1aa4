#include "runtime/files/FileSystem.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/TestHost.h"
#include "runtime/files/FileDirectory.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <utime.h>

using namespace KorvaneModules::RuntimeTools;
using namespace KorvaneModules::RuntimeTools::Wrappers;
using Engine::FileAccess;
using Engine::FileError;
using Engine::FileMode;
using Engine::Files;
using Engine::FileShare;
using testing::ElementsAre;

namespace {

using Bytes = std::vector<uint8_t>;

struct FileWrappers : testing::Test {
    ~FileWrappers() override { Files::SimulateFullDisk(false); }

    Engine::TestHost host;
    FileSystem disk;
    const std::string box = disk.PersistentDataPath() + "/box";
    const std::string toy = box + "/toy.txt";
};

} // namespace

TEST_F(FileWrappers, DeletingRemovesLinksAndDoesNotFollowThem)
{
    const std::string shelf = host.Home() + "/shelf";
    disk.WriteAllText(shelf + "/deep/kept.txt", "kept");
    disk.WriteAllText(box + "/inner/toy.txt", "toy");
    std::filesystem::create_directory_symlink(shelf, box + "/inner/link");
    std::filesystem::create_directory_symlink(shelf, box + "/link");

    EXPECT_THROW(disk.DeleteDirectory(box, false), FileError);
    FileDirectory(box + "/link/").Delete();
    EXPECT_FALSE(disk.DirectoryExists(box + "/link"));
    FileDirectory(box).Delete();
    EXPECT_FALSE(disk.DirectoryExists(box));
    EXPECT_EQ(disk.ReadAllText(shelf + "/deep/kept.txt"), "kept");

    EXPECT_NO_THROW(FileDirectory(box).Delete());
    EXPECT_THROW(disk.DeleteDirectory(box, true), Engine::FolderNotFound);
}

TEST_F(FileWrappers, AWriteOnAFullDiskLeavesTheOldFile)
{
    disk.WriteAllText(toy, "old");
    Files::SimulateFullDisk(true);
    EXPECT_THROW(disk.WriteAllText(toy, "new"), FileError);
    EXPECT_THROW(disk.WriteAllBytes(toy, Bytes{1}), FileError);
    EXPECT_THROW(FileDirectory(box).GetFile("toy.txt")->WriteAllBytes(Bytes{1}), FileError);
    EXPECT_EQ(disk.ReadAllText(toy), "old");
    EXPECT_THAT(Files::List(box), ElementsAre(toy));
}

TEST_F(FileWrappers, ListingsReadTheFolderEachTimeTheyAreWalked)
{
    const auto top = disk.EnumerateFiles(box, "*.txt", PathMode::NameOnly, SearchOption::TopDirectoryOnly);
    const auto all = disk.EnumerateFiles(box + "/.", "*.txt", PathMode::FullPath, SearchOption::AllDirectories);
    const auto objects = FileDirectory(box).IterateFiles("t?y.*");
    EXPECT_THROW(top.begin(), Engine::FolderNotFound);

    for (const char* name : {"/toy.txt", "/toy.png", "/inner/ball.txt"})
        disk.WriteAllText(box + name, "");
    EXPECT_THAT(top.ToList(), ElementsAre("toy.txt"));
    EXPECT_THAT(all.ToList(), ElementsAre(box + "/inner/ball.txt", toy));
    EXPECT_THAT(disk.EnumerateDirectories(box, "*", PathMode::NameOnly).ToList(), ElementsAre("inner"));
    EXPECT_THROW(disk.EnumerateDirectories(box, "*", static_cast<PathMode>(7)).begin(), std::invalid_argument);
    for (const auto& file : objects)
        file->Delete();
    EXPECT_TRUE(top.begin() == top.end());

    EXPECT_THAT(disk.EnumerateDirectories(Engine::Folders::Content(), "Transl*", PathMode::AssetsPath).ToList(),
        ElementsAre("Assets/Translations"));
}

TEST_F(FileWrappers, AFileTellsWhenItWasWrittenAndAMissingOneFails)
{
    EXPECT_THROW(disk.GetLastWriteTime(toy), FileError);
    EXPECT_THROW(disk.FileCreationTimeUtc(toy), FileError);

    disk.WriteAllText(toy, "toy");
    const utimbuf times{.actime = 0, .modtime = 1'000'000'000};
    ASSERT_EQ(utime(toy.c_str(), &times), 0);
    EXPECT_EQ(disk.GetLastWriteTime(toy).ToUtc().UnixSeconds(), times.modtime);
    EXPECT_GE(disk.FileCreationTimeUtc(toy).UnixSeconds(), times.modtime);
}

TEST_F(FileWrappers, AFileObjectOnlyNamesItsFile)
{
    EXPECT_THROW(FileDirectory(""), std::invalid_argument);
    const auto folder = FileDirectory(box).GetSubDirectory("inner");
    const auto file = folder->GetFile("a");
    EXPECT_THROW(file->WriteAllBytes(Bytes{1, 2}), Engine::FolderNotFound);
    folder->Ensure();
    file->WriteAllBytes(Bytes{1, 2});

    const auto renamed = file->Rename("b");
    EXPECT_TRUE(renamed->Exists() && !file->Exists());
    EXPECT_EQ(disk.ReadAllBytesNoThrow(box + "/inner/b"), (Bytes{1, 2}));
    EXPECT_EQ(disk.ReadAllBytesNoThrow(box + "/inner/a"), std::nullopt);
    EXPECT_THROW(disk.DeleteFile(box), FileError);
    EXPECT_NO_THROW(disk.DeleteFileNoThrow(box));
}

TEST_F(FileWrappers, StreamsKeepToTheirModeAccessAndShare)
{
    disk.WriteAllText(toy, "abcd");
    const auto open = [&](FileMode mode, FileAccess access) {
        return disk.CreateFileStream(toy, mode, access, FileShare::None, 16);
    };
    EXPECT_THROW(open(FileMode::CreateNew, FileAccess::Write), FileError);
    EXPECT_THROW(open(FileMode::Truncate, FileAccess::Read), std::invalid_argument);
    EXPECT_THROW(disk.OpenRead(toy)->Write(Bytes{'x'}), Engine::FileAccessDenied);
    EXPECT_THROW(disk.OpenRead(box + "/none"), Engine::FileNotFound);
    {
        const auto stream = open(FileMode::Open, FileAccess::ReadWrite);
        EXPECT_THROW(open(FileMode::Create, FileAccess::Write), FileError);
        Bytes read(2);
        stream->Read(read);
        stream->Write(Bytes{'X'});
        EXPECT_EQ(stream->Read(read), 1u);
        EXPECT_EQ(read[0], 'd');
    }
    open(FileMode::Append, FileAccess::Write)->Write(Bytes{'e'});
    EXPECT_EQ(disk.ReadAllText(toy), "abXde");
    EXPECT_EQ(open(FileMode::Create, FileAccess::Write)->Length(), 0);
}
