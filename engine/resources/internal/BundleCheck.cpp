/*
 * Checks a bundle that arrives in pieces of whatever size, without keeping the bytes of its
 * assets. Each piece is used up from the front: the head is gathered until its table can be read,
 * then the assets are hashed in the table's order. Missing bytes raise no fault here, so the
 * caller has to ask `IsWhole` at the end.
 */
#include "engine/resources/internal/BundleCheck.h"

#include <algorithm>

namespace Engine {

void BundleCheck::Add(std::string_view piece)
{
    if (!table)
        TakeHead(piece);
    if (table)
        TakeAssets(piece);
    if (!piece.empty())
        throw BundleFault("it goes on behind its last asset");
}

void BundleCheck::TakeHead(std::string_view& piece)
{
    const auto fillUpTo = [&](size_t length) {
        const std::string_view taken = piece.substr(0, length - std::min(length, head.size()));
        head += taken;
        piece.remove_prefix(taken.size());
        return head.size() >= length;
    };
    // The header must be full before the table's length can be read from it. With a table of 100
    // bytes, pieces of 10 and 200 bytes give the head its 124 and leave 86 for the assets.
    if (fillUpTo(BundleTable::HeaderLength) && fillUpTo(BundleTable::LengthOfHead(head)))
        table = BundleTable::Read(head);
}

void BundleCheck::TakeAssets(std::string_view& piece)
{
    for (; next < table->entries.size(); ++next) {
        const BundleTable::Entry& entry = table->entries[next];
        const std::string_view taken = piece.substr(0, entry.length - received);
        piece.remove_prefix(taken.size());
        if (!hasher)
            hasher.emplace(HashKind::Sha256);
        hasher->Add(taken);
        received += taken.size();
        if (received < entry.length)
            return;
        if (BundleTable::ChecksumOf(*hasher) != entry.checksum)
            throw BundleFault("an asset in it is damaged");
        hasher.reset();
        received = 0;
    }
}

} // namespace Engine
