#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct Dwarf;
struct Elf;

namespace Engine {

/// The names and line tables in the file of a program or a library. Addresses are those of the file.
class SymbolFile {
public:
    struct Call {
        std::string function;
        /// "File.cpp:12"; empty when it isn't known.
        std::string place;
    };

    /// Knows nothing when the file can't be read, or has been replaced by another build.
    SymbolFile(const std::string& path, const std::string& buildId);
    SymbolFile(const SymbolFile&) = delete;
    ~SymbolFile();

    /// Innermost first: what was inlined there, then the function itself. Empty when it has no name.
    std::vector<Call> CallsAt(uint64_t address) const;

private:
    /// Addresses that belong to a function, by its place in the table of names, or to a source, by its place among
    /// the line tables.
    struct Stretch {
        uint64_t begin;
        uint64_t end;
        uint64_t owner;
    };

    void ListFunctions();
    void ListSources();
    static const Stretch* Find(const std::vector<Stretch>& stretches, uint64_t address);

    Elf* elf = nullptr;
    Dwarf* dwarf = nullptr;
    size_t nameSection = 0;
    // In the order of their addresses. The library's own searches read everything for each address, and need a table
    // of sources that our compiler doesn't write.
    std::vector<Stretch> functions;
    std::vector<Stretch> sources;
};

} // namespace Engine
