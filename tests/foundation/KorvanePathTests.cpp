/*
 * Tests the path helpers, which turn backslashes into forward slashes, and the creation of
 * temporary files.
 */
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "foundation/assets/KorvanePath.h"

#include <gmock/gmock.h>

using KorvaneModules::EditorTools::Editor::IO::KorvanePath;

TEST(KorvanePath, GivesForwardSlashesOnly)
{
    // The two forms of Combine differ: with two parts a rooted second part replaces the first,
    // while the list form joins them and keeps the double slash. GetDirectoryName drops the whole
    // run of slashes before the name, but leaves the root as "/".
    const std::pair<std::string, std::string> cases[] = {
        {KorvanePath::Combine("art\\toys", "ball.png"), "art/toys/ball.png"},
        {KorvanePath::Combine("art", "/toys"), "/toys"},
        {KorvanePath::Combine({"art\\toys", "/red", "ball.png"}), "art/toys//red/ball.png"},
        {KorvanePath::GetDirectoryName("art\\toys/ball.png"), "art/toys"},
        {KorvanePath::GetDirectoryName("art/toys/"), "art/toys"},
        {KorvanePath::GetDirectoryName("art//ball.png"), "art"},
        {KorvanePath::GetDirectoryName("art//"), "art"},
        {KorvanePath::GetDirectoryName("//ball.png"), "/"},
        {KorvanePath::GetFullPath("/art/../toys\\red"), "/toys/red"},
        {KorvanePath::GetPathRoot("/art"), "/"},
        {KorvanePath::GetPathRoot("art"), ""},
    };
    for (const auto& [result, expected] : cases)
        EXPECT_EQ(result, expected);
}

TEST(KorvanePath, EachTemporaryFileIsNewAndEmpty)
{
    const Engine::TestHost host;
    const std::string file = KorvanePath::GetTempFileName();
    // The folder's path must already end in a slash, as the name is appended directly.
    EXPECT_EQ(file, KorvanePath::GetTempPath() + KorvanePath::GetFileName(file));
    EXPECT_EQ(Engine::Files::Length(file), 0);
    // The first file still exists, so the second call has to find another name.
    EXPECT_NE(KorvanePath::GetTempFileName(), file);
    EXPECT_THAT(KorvanePath::GetRandomFileName(), testing::MatchesRegex("[0-9a-z]{8}\\.[0-9a-z]{3}"));
}
