/*
 * Boils an identifier down to two keys, a 32-bit hash and a file name. Both are built from the id
 * and the tags, and neither depends on the order in which the tags are held: the hash combines
 * them with XOR, the file name sorts a copy first. Describe binds the same two fields under
 * lower-case stored names and capitalised JSON names.
 */
#include "assets/bundles/AssetIdentifier.h"

#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace KorvaneModules::AutomaticAssetBundles {

namespace {

/// Unit by unit, as the tools that name the files do it: a character beyond U+FFFF gives two underscores.
std::string Sanitised(std::string_view text)
{
    using Engine::Text;
    std::u16string units = Text::ToUtf16(text);
    for (char16_t& unit : units) {
        if (!Text::IsLetter(unit) && !Text::IsDigit(unit) && !Text::IsMark(unit) && !Text::IsConnector(unit))
            unit = u'_';
    }
    return Text::FromUtf16(units);
}

int32_t DeterministicHash(std::string_view text)
{
    // Units at even positions go into one sum and those at odd positions into the other, so for
    // "ab" the 'a' reaches only `even` and the 'b' only `odd`. The sums are unsigned because they
    // are meant to wrap around.
    uint32_t even = 0x15051505;
    uint32_t odd = even;
    bool isEven = true;
    for (const char16_t unit : Engine::Text::ToUtf16(text)) {
        uint32_t& sum = isEven ? even : odd;
        sum = (sum * 33) ^ unit;
        isEven = !isEven;
    }
    return static_cast<int32_t>(even + odd * 0x5D588B65);
}

} // namespace

AssetIdentifier::AssetIdentifier(std::string id, std::vector<std::string> tags)
    : id(std::move(id))
    , tags(std::move(tags))
{
}

bool AssetIdentifier::IsValid() const
{
    // An identifier without tags passes, as long as it has an id.
    return !id.empty() && std::ranges::count(tags, "") == 0;
}

int32_t AssetIdentifier::GetHashCode() const
{
    int32_t hash = DeterministicHash(id);
    for (const std::string& tag : tags)
        hash ^= DeterministicHash(tag);
    return hash;
}

std::string AssetIdentifier::GetFilenameId() const
{
    // A copy, so that the tags themselves keep their order. With id "Music/Theme 1", {"hd", "de"}
    // and {"de", "hd"} both give "Music_Theme_1-de-hd".
    std::vector<std::string> sorted = tags;
    std::ranges::sort(sorted, [](const auto& a, const auto& b) { return Engine::Text::Compare(a, b) < 0; });
    std::string name = Sanitised(id);
    for (const std::string& tag : sorted)
        name += "-" + Sanitised(tag);
    return name;
}

void AssetIdentifier::Describe(TypeDescription<AssetIdentifier>& type)
{
    type.Stored<&AssetIdentifier::id>("id")
        .Stored<&AssetIdentifier::tags>("tags")
        .Json<&AssetIdentifier::id>("Id")
        .Json<&AssetIdentifier::tags>("Tags");
}

} // namespace KorvaneModules::AutomaticAssetBundles
