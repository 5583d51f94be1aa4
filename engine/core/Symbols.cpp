/*
 * Turns a code address into the name of its function. The dynamic linker lists the loaded modules
 * with their address ranges and build ids; the module that holds the address gives its base, and
 * the offset from there is looked up in the module's symbol file. The module list and the symbol
 * files are kept between calls, shared by all threads under one mutex.
 */
#include "engine/core/Symbols.h"

#include "engine/core/Mutex.h"
#include "engine/core/internal/SymbolFile.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fmt/ranges.h>
#include <link.h>
#include <map>
#include <span>

namespace Engine {

namespace {

struct ModuleOnDisk {
    CodeModule module;
    std::string path;
};

// Walks the ELF notes of a segment, each a header, a name and a description, the last two padded
// to 4 bytes. With a 12-byte header, a 4-byte name and a 20-byte id, the id begins at 16 and the
// next note at 36. Empty when no build id is found.
std::string BuildIdAmong(std::span<const uint8_t> notes)
{
    // Rounds up to a multiple of 4: 5 becomes 8, and 4 stays 4.
    const auto padded = [](size_t size) { return (size + 3) & ~size_t(3); };
    while (notes.size() >= sizeof(ElfW(Nhdr))) {
        ElfW(Nhdr) note;
        std::memcpy(&note, notes.data(), sizeof(note));
        const size_t contents = sizeof(note) + padded(note.n_namesz);
        const size_t next = contents + padded(note.n_descsz);
        // A note that claims to reach beyond the segment ends the search, so nothing is read past
        // its end.
        if (next > notes.size())
            break;
        if (note.n_type == NT_GNU_BUILD_ID)
            return fmt::format("{:02x}", fmt::join(notes.subspan(contents, note.n_descsz), ""));
        notes = notes.subspan(next);
    }
    return "";
}

ModuleOnDisk ReadModule(const dl_phdr_info& info)
{
    // The linker reports the program itself with an empty name, so its name and path have to come
    // from elsewhere.
    const bool isProgram = *info.dlpi_name == '\0';
    const std::string name = isProgram ? program_invocation_short_name : info.dlpi_name;
    // Without a slash `rfind` gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    CodeModule module{.name = name.substr(name.rfind('/') + 1), .base = info.dlpi_addr};
    for (const ElfW(Phdr) & segment : std::span(info.dlpi_phdr, info.dlpi_phnum)) {
        const uintptr_t begin = info.dlpi_addr + segment.p_vaddr;
        // The end is that of the highest loaded segment, measured by its size in memory, which may
        // exceed that in the file. Note segments are tried until one yields a build id.
        if (segment.p_type == PT_LOAD)
            module.end = std::max<uintptr_t>(module.end, begin + segment.p_memsz);
        else if (segment.p_type == PT_NOTE && module.buildId.empty())
            module.buildId = BuildIdAmong({reinterpret_cast<const uint8_t*>(begin), segment.p_memsz});
    }
    return {std::move(module), isProgram ? "/proc/self/exe" : name};
}

std::vector<ModuleOnDisk> ListModules()
{
    std::vector<ModuleOnDisk> modules;
    dl_iterate_phdr(
        [](dl_phdr_info* info, size_t, void* list) {
            static_cast<std::vector<ModuleOnDisk>*>(list)->push_back(ReadModule(*info));
            // Anything but zero would stop the listing at this module.
            return 0;
        },
        &modules);
    return modules;
}

class SymbolFiles {
public:
    std::string Describe(uintptr_t address)
    {
        const Lock lock(mutex);
        // Points into `modules`, so it holds only until the list is next replaced; the lock is
        // kept to the end for that.
        const ModuleOnDisk* const found = FindModule(address);
        if (!found)
            return fmt::format("{:#x}", address);
        const auto& [module, path] = *found;
        // The `SymbolFile` is constructed only if its path isn't in the map yet; later addresses
        // of the module reuse it.
        const SymbolFile& file = files.try_emplace(path, path, module.buildId).first->second;

        // With base 0x4000, address 0x5010 has offset 0x1010 and reads "name+0x1010".
        const uintptr_t offset = address - module.base;
        const std::string placeInModule = fmt::format("{}+{:#x}", module.name, offset);
        std::vector<std::string> lines;
        // A call without a source place shows its place in the module instead. If no call is
        // known, that place is the whole answer.
        for (const auto& [function, place] : file.CallsAt(offset))
            lines.push_back(fmt::format("{} ({})", function, place.empty() ? placeInModule : place));
        return lines.empty() ? placeInModule : fmt::format("{}", fmt::join(lines, "\n"));
    }

private:
    const ModuleOnDisk* FindModule(uintptr_t address) QUARLOW_REQUIRES(mutex)
    {
        const auto holdsIt = [address](const ModuleOnDisk& one) { return one.module.Contains(address); };
        // Only a miss lists the modules anew, so an address outside all of them costs a listing
        // each time.
        if (std::ranges::none_of(modules, holdsIt)) // Libraries are loaded all the time.
            modules = ListModules();
        const auto found = std::ranges::find_if(modules, holdsIt);
        return found == modules.end() ? nullptr : &*found;
    }

    Mutex mutex;
    std::vector<ModuleOnDisk> modules QUARLOW_GUARDED_BY(mutex);
    std::map<std::string, SymbolFile> files QUARLOW_GUARDED_BY(mutex);
};

} // namespace

std::vector<CodeModule> Symbols::LoadedModules()
{
    std::vector<CodeModule> modules;
    for (ModuleOnDisk& one : ListModules())
        modules.push_back(std::move(one.module));
    return modules;
}

std::string Symbols::Describe(uintptr_t address)
{
    static auto* const files = new SymbolFiles; // The last destructors log too.
    return files->Describe(address);
}

} // namespace Engine
