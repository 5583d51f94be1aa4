/*
 * Reads the program's own sources as text and holds their folders to rules about who may include
 * what. AllIncludes() makes a record of each #include line, and the tests go through these
 * records: for reach into other rooms and libraries, for what the lowest rooms stand on, and for
 * headers that nobody includes. Nothing is preprocessed, so an include within an #if counts like
 * any other.
 */
#include "engine/storage/Files.h"
#include "engine/text/Text.h"
#include "tests/boot/Rooms.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <set>
#include <string>
#include <vector>

using namespace Engine;

namespace {

struct Include {
    std::string source;
    std::string room; // of the source
    std::string header;
    bool isOurs;
};

std::vector<Include> AllIncludes(const std::vector<std::string>& rooms = Rooms)
{
    constexpr std::string_view Mark = "#include ";
    std::vector<Include> all;
    for (const std::string& room : rooms) {
        for (const std::string& source : SourcesOf(room)) {
            for (const std::string& line : Text::Split(Files::ReadText(source), '\n')) {
                // The line has to start with the mark, so an indented #include is passed over.
                if (!line.starts_with(Mark))
                    continue;
                // The mark has 9 characters, so the quote or bracket is at 9 and the name starts
                // at 10. The search from there stops at the closing one: #include
                // "engine/text/Text.h" gives engine/text/Text.h.
                const size_t name = Mark.size() + 1;
                all.push_back({source, room, line.substr(name, line.find_first_of("\">", name) - name),
                    line[Mark.size()] == '"'});
            }
        }
    }
    return all;
}

} // namespace

TEST(Rooms, KeepTheirOwnBusinessToThemselvesAndTheLibrariesBehindTheEngineLayer)
{
    const std::vector<std::string> libraries = {"SDL", "GLES", "bt", "Bullet", "LinearMath", "ft2build", "freetype",
        "harfbuzz", "png", "turbojpeg", "sndfile", "curl/", "openssl/", "nlohmann/", "unicode/", "elfutils/", "libelf",
        "gelf", "dwarf"};
    const std::vector<Include> includes = AllIncludes();
    // Without this, a wrong root folder would give an empty list, and the loop would pass without
    // checking anything.
    ASSERT_FALSE(includes.empty());
    for (const auto& [source, room, header, isOurs] : includes) {
        const bool isOfOtherRoom = isOurs && !header.starts_with(room + "/");
        // Names are compared by their beginning, so "SDL" also covers a header such as
        // SDL_image.h.
        const bool isOfLibrary = !isOurs && std::any_of(libraries.begin(), libraries.end(), [&](const auto& name) {
            return header.starts_with(name);
        });
        if (source.find("/tools/service/") != std::string::npos) // It shares no code, and so no mistake, with the game.
            EXPECT_TRUE(!isOurs || header.starts_with("tools/service/")) << source << " includes " << header;
        else if (room == "engine")
            EXPECT_FALSE(isOfOtherRoom) << source << " includes " << header << ", of the game";
        else
            EXPECT_FALSE(isOfLibrary || (isOfOtherRoom && header.find("/internal/") != std::string::npos))
                << source << " includes " << header;
    }
}

TEST(Rooms, OfTheGroundFloorIncludeNothingThatStandsOnThem)
{
    for (const auto& [source, room, header, isOurs] : AllIncludes()) {
        if (!isOurs || (room != "foundation" && room != "fibers" && room != "composition"))
            continue;
        // A header without a slash gives its whole name here, which matches no room, so it fails.
        const std::string other = header.substr(0, header.find('/'));
        EXPECT_TRUE(other == room || other == "engine" || other == "foundation") << source << " includes " << header;
    }
}

TEST(Rooms, HoldNoHeaderThatNoBuildCompiles)
{
    std::set<std::string> included;
    std::vector<std::string> folders = Rooms;
    folders.insert(folders.end(), {"tests", "benchmarks"});
    // Made into full paths, to compare with those from FilesOf(). Tests and benchmarks count as
    // includers, but their own headers aren't looked for below.
    for (const Include& include : AllIncludes(folders))
        included.insert(Paths::Combine(Paths::Parent(Folders::Content()), include.header));
    for (const std::string& room : Rooms) {
        for (const std::string& header : FilesOf(room, "*.h"))
            EXPECT_TRUE(included.contains(header)) << "Nothing includes " << header;
    }
}
