/*
 * Tries files, paths and folders on the real disk, below the host's home or the test's temporary
 * folder. Writing a whole file puts a new one in place of the old, errors are told apart by their
 * type, and listings come sorted by path.
 */
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/TestHost.h"

#include <fcntl.h>
#include <filesystem>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

using namespace Engine;

TEST(Files, ReplaceWholeFilesAndKeepTheirRights)
{
    TestHost host;
    const std::string path = host.Home() + "/file";
    // Six bytes: a byte order mark of three, which `ReadText` leaves out, and "old".
    Files::WriteText(path, "\xEF\xBB\xBFold");
    EXPECT_EQ(Files::ReadText(path), "old");
    chmod(path.c_str(), 0640);
    // Holds on to the old file. Were the new text written into it in place, the read below would
    // find three bytes.
    const int oldFile = open(path.c_str(), O_RDONLY);

    Files::WriteText(path, "new");
    char old[8] = {};
    EXPECT_EQ(read(oldFile, old, sizeof old), 6); // Whoever reads the old file reads it to its end.
    close(oldFile);
    struct stat status{};
    stat(path.c_str(), &status);
    EXPECT_EQ(status.st_mode & 0777, 0640u);
    Files::AppendText(path, "er");
    EXPECT_EQ(Files::ReadText(path), "newer");
    EXPECT_EQ(Files::Length(path), 5);
    // Nothing temporary may be left beside the file.
    EXPECT_EQ(Files::List(host.Home()), std::vector<std::string>{path});
}

TEST(Files, TellApartWhatWentWrong)
{
    TestHost host;
    const std::string home = host.Home();
    EXPECT_THROW(Files::ReadText(home + "/absent"), FileNotFound);
    // Here the folder on the way is missing and not only the file, which is an error of its own.
    EXPECT_THROW(Files::ReadText(home + "/absent/file"), FolderNotFound);
    EXPECT_THROW(Files::WriteText(home + "/absent/file", ""), FolderNotFound);
    EXPECT_THROW(Files::List(home + "/absent"), FolderNotFound);
    EXPECT_THROW(Files::ReadText(home), FileAccessDenied);
    EXPECT_THROW(Files::Move(home + "/absent", home + "/there"), FileNotFound);
    // What is absent needs no deleting, so this is no error.
    EXPECT_NO_THROW(Files::Delete(home + "/absent"));
    EXPECT_NO_THROW(Files::DeleteFolder(home + "/absent"));

    std::filesystem::create_symlink("nowhere", home + "/taken"); // Looking at it gives another reason than making it.
    // The link leads nowhere, so looking through it finds nothing, while making the folder fails
    // because the name is taken. The second reason has to reach the caller.
    EXPECT_THAT([&] { Files::CreateFolder(home + "/taken"); },
        testing::ThrowsMessage<FileError>(testing::HasSubstr("File exists")));

    Files::SimulateFullDisk(true);
    try {
        Files::WriteText(home + "/file", "text");
        ADD_FAILURE() << "The disk is full";
    } catch (const FileError& error) {
        // The message has to name both the file and the system's reason. Afterwards not even an
        // empty file may be left.
        EXPECT_NE(std::string(error.what()).find(home + "/file"), std::string::npos);
        EXPECT_NE(std::string(error.what()).find("No space left"), std::string::npos);
    }
    EXPECT_FALSE(Files::Exists(home + "/file"));
}

TEST(Files, ListByPatternInOrderOfPath)
{
    TestHost host;
    const std::string home = host.Home() + "/list";
    // A folder named like a text file: it matches "*.txt" but must not be listed as a file, and is
    // entered only with `Depth::All`.
    Files::CreateFolder(home + "/b.txt/deep");
    for (const char* const name : {"/c.txt", "/a.txt", "/a.png", "/b.txt/deep/d.txt"})
        Files::CreateEmpty(home + name);
    EXPECT_EQ(Files::List(home, "*.txt"), (std::vector<std::string>{home + "/a.txt", home + "/c.txt"}));
    EXPECT_EQ(Files::List(home, "?.txt", Files::Depth::All),
        (std::vector<std::string>{home + "/a.txt", home + "/b.txt/deep/d.txt", home + "/c.txt"}));
    EXPECT_EQ(Files::ListFolders(home), std::vector<std::string>{home + "/b.txt"});
    EXPECT_GE(Files::LastWriteTicks(home + "/a.txt"), Files::CreationTicks(home + "/a.txt"));

    // Brackets stand for themselves. Read as a set of letters, "[a].*" would find a.txt and a.png
    // instead.
    Files::CreateEmpty(home + "/[a].txt");
    EXPECT_EQ(Files::List(home, "[a].*"), std::vector<std::string>{home + "/[a].txt"});
}

TEST(Files, ReadInPieces)
{
    TestHost host;
    const std::string path = host.Home() + "/file";
    Files::WriteText(path, "0123456789");
    FileReader reader(path);
    uint8_t buffer[6];
    EXPECT_EQ(reader.Length(), 10);
    EXPECT_EQ(reader.Read(buffer), 6u);
    // The four bytes left overwrite the front of the buffer, so the returned count and not the
    // buffer tells what is new.
    EXPECT_EQ(reader.Read(buffer), 4u);
    EXPECT_EQ(buffer[0], '6');
    reader.Seek(9);
    EXPECT_EQ(reader.Read(buffer), 1u);
    EXPECT_EQ(reader.Read(buffer), 0u);
}

TEST(Paths, AreTakenApartAndPutTogether)
{
    // Only the last dot of a name starts an ending, and a dot in a folder's name doesn't count.
    // With a slash at the end the name is empty, yet the parent of "a/b/" is "a" and not "a/b".
    const struct {
        const char *path, *parent, *name, *stem, *ending;
    } cases[] = {
        {"/a/b.c.txt", "/a", "b.c.txt", "b.c", ".txt"},
        {"file", "", "file", "file", ""},
        {"/file", "/", "file", "file", ""},
        {"a.b/file", "a.b", "file", "file", ""},
        {"/", "", "", "", ""},
        {"a/b/", "a", "", "", ""},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Paths::Parent(c.path), c.parent) << c.path;
        EXPECT_EQ(Paths::Name(c.path), c.name) << c.path;
        EXPECT_EQ(Paths::NameWithoutEnding(c.path), c.stem) << c.path;
        EXPECT_EQ(Paths::Ending(c.path), c.ending) << c.path;
    }
    EXPECT_EQ(Paths::Combine("/a", "b"), "/a/b");
    EXPECT_EQ(Paths::Combine("/a/", "b"), "/a/b");
    // An absolute second path wins over the first.
    EXPECT_EQ(Paths::Combine("/a", "/b"), "/b");
    EXPECT_EQ(Paths::Combine("", "b"), "b");
    EXPECT_EQ(Paths::Full("/a/../b/./c"), "/b/c");
}

TEST(Folders, AreMadeForTheOwnerOnlyAndLeaveTheRightsOfThoseThatWereThere)
{
    const std::string shared = testing::TempDir() + "shared";
    Files::CreateFolder(shared);
    // Set by hand, so the test doesn't depend on the rights that `CreateFolder` gives.
    chmod(shared.c_str(), 0755);
    const auto rightsOf = [](const std::string& folder) {
        struct stat status{};
        stat(folder.c_str(), &status);
        return status.st_mode & 0777;
    };

    Folders::SetPersistent(shared);
    EXPECT_EQ(rightsOf(shared), 0755u);
    EXPECT_EQ(rightsOf(Folders::Temporary()), 0700u);
    // Doesn't exist yet, so it is made with 0700, while the shared folder above it kept its 0755.
    Folders::SetPersistent(shared + "/mine");
    EXPECT_EQ(rightsOf(shared + "/mine"), 0700u);
    Folders::Restart();
}
