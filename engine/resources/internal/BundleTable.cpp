/*
 * Reads and writes the head of a bundle: mark, length and checksum of the table, then the table
 * itself. A reader first passes the header to `LengthOfHead`, fetches that many bytes, and gives
 * them to `Read`, which checks them before it believes an entry. The helpers for numbers and bytes
 * cut what they take from the front of the view, so the order of the calls is the layout of the
 * file.
 */
#include "engine/resources/internal/BundleTable.h"

#include "engine/text/Hashes.h"

namespace Engine {

namespace {

constexpr std::string_view BundleMark = "QUARLOW1";
constexpr size_t NumberLength = 8; // bytes, the lowest first
constexpr uint64_t LargestTable = uint64_t(4) << 20; // bytes: some 70,000 assets
constexpr uint64_t LargestContent = uint64_t(1) << 40; // so that no sum overflows

std::string_view TakeBytes(std::string_view& rest, uint64_t count)
{
    if (count > rest.size())
        throw BundleFault("its table is cut off");
    const std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

uint64_t TakeNumber(std::string_view& rest)
{
    const std::string_view bytes = TakeBytes(rest, NumberLength);
    uint64_t number = 0;
    // The bytes 0x2C, 0x01 and six zeros give 0x2C + (1 << 8) = 300. Without the cast to unsigned,
    // a byte from 0x80 on could be negative and would set all the higher bits too.
    for (size_t i = 0; i < NumberLength; ++i)
        number |= uint64_t(static_cast<unsigned char>(bytes[i])) << (8 * i);
    return number;
}

void PutNumber(std::string& bytes, uint64_t number)
{
    for (size_t i = 0; i < NumberLength; ++i)
        bytes += static_cast<char>(number >> (8 * i));
}

} // namespace

size_t BundleTable::LengthOfHead(std::string_view header)
{
    if (header.size() < HeaderLength || TakeBytes(header, BundleMark.size()) != BundleMark)
        throw BundleFault("it doesn't begin as a bundle does");
    const uint64_t tableLength = TakeNumber(header);
    if (tableLength > LargestTable)
        throw BundleFault("its table is too long");
    return HeaderLength + tableLength;
}

BundleTable BundleTable::Read(std::string_view head)
{
    if (head.size() != LengthOfHead(head))
        throw BundleFault("its table is cut off");
    BundleTable table;
    table.assetsStart = head.size();
    // Skips the first 24 - 8 = 16 bytes, the mark and the length, which `LengthOfHead` has checked
    // on its own copy of the view. After the checksum is taken, exactly the table is left.
    head.remove_prefix(HeaderLength - NumberLength);
    table.checksum = TakeNumber(head);
    if (ChecksumOf(head) != table.checksum)
        throw BundleFault("its table is damaged");

    uint64_t end = 0;
    while (!head.empty()) {
        Entry& entry = table.entries.emplace_back();
        entry.offset = TakeNumber(head);
        entry.length = TakeNumber(head);
        entry.checksum = TakeNumber(head);
        const uint64_t nameLength = TakeNumber(head);
        entry.name = TakeBytes(head, nameLength);
        // Each asset must begin where the one before it ended. As `end` never exceeds the limit,
        // the subtraction can't wrap, whereas a sum with a huge length could.
        if (entry.name.empty() || entry.offset != end || entry.length > LargestContent - end)
            throw BundleFault("its table names no proper place for an asset");
        end += entry.length;
    }
    table.fileLength = table.assetsStart + end;
    return table;
}

// The caller sets the offsets, counted from the end of the table and without gaps, as `Read`
// demands; they aren't checked here.
std::string BundleTable::WriteHead(const std::vector<Entry>& entries)
{
    std::string table;
    for (const Entry& entry : entries) {
        for (const uint64_t number : {entry.offset, entry.length, entry.checksum, uint64_t(entry.name.size())})
            PutNumber(table, number);
        table += entry.name;
    }
    if (table.size() > LargestTable)
        throw std::length_error("Too many assets for one bundle");
    std::string head(BundleMark);
    PutNumber(head, table.size());
    PutNumber(head, ChecksumOf(table));
    return head + table;
}

uint64_t BundleTable::ChecksumOf(std::string_view bytes)
{
    Hasher sha256(HashKind::Sha256);
    sha256.Add(bytes);
    return ChecksumOf(sha256);
}

uint64_t BundleTable::ChecksumOf(Hasher& sha256)
{
    const std::vector<uint8_t> digest = sha256.Finish();
    std::string_view bytes(reinterpret_cast<const char*>(digest.data()), digest.size());
    return TakeNumber(bytes);
}

} // namespace Engine
