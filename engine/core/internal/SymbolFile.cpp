/*
 * Finds the functions and source lines behind an address in an ELF file, using its symbol table
 * and its DWARF data. The constructor reads the file, checks its build ID and fills two lists of
 * address stretches, which must be sorted before `Find` can search them. `CallsAt` looks up the
 * function in one and the source in the other, then walks the inlined calls of that source alone.
 * Without DWARF data the function is still named, but its place stays empty.
 */
#include "engine/core/internal/SymbolFile.h"

#include "engine/text/Text.h"

#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>
#include <dwarf.h>
#include <elfutils/libdw.h>
#include <elfutils/libdwelf.h>
#include <fcntl.h>
#include <fmt/ranges.h>
#include <gelf.h>
#include <memory>
#include <span>
#include <string_view>
#include <unistd.h>

namespace Engine {

namespace {

struct SourceLine {
    // Points into strings that the open file data owns, so it must not outlive the `SymbolFile`.
    std::string_view file;
    uint64_t number = 0;

    std::string Text() const
    {
        // Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, which keeps the whole
        // name.
        const std::string_view name = file.substr(file.rfind('/') + 1);
        return number == 0 ? std::string(name) : fmt::format("{}:{}", name, number);
    }
    bool IsOfInstalledLibrary() const { return file.find("/include/") != std::string_view::npos; }
};

std::string BuildIdOf(Elf* elf)
{
    const void* bytes = nullptr;
    // A missing ID gives 0 and an error a negative number; both end as an empty text. The bytes 0A
    // F3 become "0af3".
    const auto count = static_cast<size_t>(std::max<ssize_t>(dwelf_elf_gnu_build_id(elf, &bytes), 0));
    return fmt::format("{:02x}", fmt::join(std::span(static_cast<const uint8_t*>(bytes), count), ""));
}

/// Null when there is none.
Elf_Scn* FindSection(Elf* elf, uint32_t type, GElf_Shdr& header)
{
    // `header` is overwritten for each section looked at, so it is of use to the caller only when
    // a section is returned.
    for (Elf_Scn* section = elf_nextscn(elf, nullptr); section; section = elf_nextscn(elf, section)) {
        if (gelf_getshdr(section, &header) && header.sh_type == type)
            return section;
    }
    return nullptr;
}

std::string ReadableName(const char* symbol)
{
    if (!symbol)
        return "?";
    int status = 0;
    // The demangler allocates the name with `malloc`, hence `free`.
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(symbol, nullptr, nullptr, &status), std::free);
    // The demangler also accepts bare type codes and would turn a C function named "f" into
    // "float". Only names with the C++ prefix are replaced.
    if (status != 0 || !std::string_view(symbol).starts_with("_Z"))
        return symbol;
    return Text::Replace(
        name.get(), "std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "std::string");
}

/// Without the arguments of a template, among which a lambda is the whole path of its source.
std::string NameOfInlined(Dwarf_Die& call)
{
    const char* const found = dwarf_diename(&call);
    const std::string name = found ? found : "?";
    // "Sort<int>" becomes "Sort". In an operator such as "operator<<" the first bracket belongs to
    // the name, so cutting there would spoil it.
    return name.starts_with("operator<") ? name : name.substr(0, name.find('<'));
}

/// Outermost first.
void CollectInlinedCalls(Dwarf_Die parent, uint64_t address, std::vector<Dwarf_Die>& calls)
{
    Dwarf_Die child;
    for (int end = dwarf_child(&parent, &child); end == 0; end = dwarf_siblingof(&child, &child)) {
        if (dwarf_haspc(&child, address) != 1)
            continue;
        if (dwarf_tag(&child) == DW_TAG_inlined_subroutine)
            calls.push_back(child);
        // Goes down only into the first child that covers the address. Functions and plain blocks
        // are passed through on the way but not collected.
        return CollectInlinedCalls(child, address, calls);
    }
}

SourceLine LineAt(Dwarf_Die& source, uint64_t address)
{
    Dwarf_Line* const line = dwarf_getsrc_die(&source, address);
    const char* const file = line ? dwarf_linesrc(line, nullptr, nullptr) : nullptr;
    int number = 0;
    if (!file || dwarf_lineno(line, &number) != 0)
        return {};
    return {file, static_cast<uint64_t>(number)};
}

// The place from which an inlined function was called, which lies in the function around it.
SourceLine LineOfCall(Dwarf_Die& source, Dwarf_Die& call)
{
    const auto read = [&call](unsigned name) {
        Dwarf_Attribute attribute;
        // Stays 0 when the call lacks the attribute; as a line number, `Text` then leaves it out.
        Dwarf_Word value = 0;
        dwarf_formudata(dwarf_attr(&call, name, &attribute), &value);
        return value;
    };
    Dwarf_Files* files = nullptr;
    if (dwarf_getsrcfiles(&source, &files, nullptr) != 0)
        return {};
    const char* const file = dwarf_filesrc(files, read(DW_AT_call_file), nullptr, nullptr);
    return {file ? file : "", read(DW_AT_call_line)};
}

} // namespace

// On an early return both lists stay empty, so `CallsAt` finds nothing for any address.
SymbolFile::SymbolFile(const std::string& path, const std::string& buildId)
{
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return;
    // libelf refuses to open anything before its version has been set.
    elf_version(EV_CURRENT);
    elf = elf_begin(file, ELF_C_READ_MMAP, nullptr);
    // Makes libelf read all it will need, so that the descriptor can be closed while `elf` stays
    // in use.
    const bool isInMemory = elf && elf_cntl(elf, ELF_C_FDREAD) == 0;
    close(file);
    if (!isInMemory || BuildIdOf(elf) != buildId)
        return;

    ListFunctions();
    ListSources();
    for (std::vector<Stretch>* const stretches : {&functions, &sources})
        std::ranges::sort(*stretches, {}, &Stretch::begin);
}

SymbolFile::~SymbolFile()
{
    // The DWARF data was opened on top of `elf` and doesn't own it, so it goes first. Both calls
    // accept null, as after an early return in the constructor.
    dwarf_end(dwarf);
    elf_end(elf);
}

void SymbolFile::ListFunctions()
{
    GElf_Shdr header;
    Elf_Scn* section = FindSection(elf, SHT_SYMTAB, header);
    if (!section) // Stripped: only what it exports has a name.
        section = FindSection(elf, SHT_DYNSYM, header);
    if (!section)
        return;

    // A symbol table links to the section that holds its names; each `st_name` is an offset into
    // that section.
    nameSection = header.sh_link;
    Elf_Data* const symbols = elf_getdata(section, nullptr);
    GElf_Sym symbol;
    for (int i = 0; gelf_getsym(symbols, i, &symbol); ++i) {
        // Without a size the stretch would be empty and could hold no address.
        if (GELF_ST_TYPE(symbol.st_info) == STT_FUNC && symbol.st_size > 0)
            functions.push_back({symbol.st_value, symbol.st_value + symbol.st_size, symbol.st_name});
    }
}

void SymbolFile::ListSources()
{
    dwarf = dwarf_begin_elf(elf, DWARF_C_READ, nullptr);
    Dwarf_CU* unit = nullptr;
    Dwarf_Die source;
    while (dwarf && dwarf_get_units(dwarf, unit, &unit, nullptr, nullptr, &source, nullptr) == 0) {
        Dwarf_Addr base = 0;
        Dwarf_Addr begin = 0;
        Dwarf_Addr end = 0;
        // A source whose code lies in several places gives several stretches with the same owner.
        // The result is 0 after the last one and negative on an error; both end the loop.
        for (ptrdiff_t next = 0; (next = dwarf_ranges(&source, next, &base, &begin, &end)) > 0;) {
            if (begin != 0) // What the linker has dropped lies at 0.
                sources.push_back({begin, end, dwarf_dieoffset(&source)});
        }
    }
}

const SymbolFile::Stretch* SymbolFile::Find(const std::vector<Stretch>& stretches, uint64_t address)
{
    // The first stretch that begins after the address; only the one before it can hold the
    // address. With 10–20 and 30–40, address 35 finds the second, while 25 falls behind the end of
    // the first and gives null. The end itself is outside.
    const auto next = std::ranges::upper_bound(stretches, address, {}, &Stretch::begin);
    return next != stretches.begin() && address < std::prev(next)->end ? &*std::prev(next) : nullptr;
}

std::vector<SymbolFile::Call> SymbolFile::CallsAt(uint64_t address) const
{
    const Stretch* const function = Find(functions, address);
    if (!function)
        return {};

    std::vector<Call> calls;
    SourceLine line;
    Dwarf_Die source;
    if (const Stretch* const found = Find(sources, address); found && dwarf_offdie(dwarf, found->owner, &source)) {
        line = LineAt(source, address);
        std::vector<Dwarf_Die> inlined;
        CollectInlinedCalls(source, address, inlined);
        // `line` is always the place inside the function being named. If g, inlined in f at
        // F.cpp:12, is at G.cpp:5, the calls are g with G.cpp:5, then f with F.cpp:12.
        for (; !inlined.empty(); inlined.pop_back()) {
            // Inlined functions of installed headers are left out, but the line still moves
            // outwards, so the next caller keeps its right place.
            if (!line.IsOfInstalledLibrary())
                calls.push_back({NameOfInlined(inlined.back()), line.Text()});
            line = LineOfCall(source, inlined.back());
        }
    }
    // The function itself is always listed, even when its line lies in an installed header.
    calls.push_back({ReadableName(elf_strptr(elf, nameSection, function->owner)), line.Text()});
    return calls;
}

} // namespace Engine
