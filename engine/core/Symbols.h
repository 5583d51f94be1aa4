#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// The program, or a library, as it lies in the memory of a process.
struct CodeModule {
    /// Of its file, without the folder.
    std::string name;
    /// Hexadecimal digits that differ from build to build; empty when it was linked without.
    std::string buildId;
    /// What was added to the addresses of its file.
    uintptr_t base = 0;
    uintptr_t end = 0;

    bool Contains(uintptr_t address) const { return address >= base && address < end; }
};

/// Turns addresses of code into names. A module's file is read when the first of its addresses is asked for, which
/// takes some tens of milliseconds. Any thread may ask, but no signal handler.
class Symbols {
public:
    static std::vector<CodeModule> LoadedModules();

    /// "Function (File.cpp:12)", after such a line for each of our functions that was inlined there. A build without
    /// line tables gives "Function (program+0x7bc5fe)".
    static std::string Describe(uintptr_t address);
};

} // namespace Engine
