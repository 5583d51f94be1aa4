/*
 * Makes a fresh directory, fills it with the stored preferences on request, and only then
 * redirects the persistent folder to it; the destructor deletes the directory with whatever was
 * written there.
 */
#include "boot/ThrowawayState.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <system_error>

using Engine::Files;
using Engine::Folders;
using Engine::Paths;
using Engine::Preferences;

ThrowawayState::ThrowawayState(Content content)
    : folder(std::filesystem::temp_directory_path() / "quarlow-guest-XXXXXX")
{
    // mkdtemp replaces the six X in place, so `folder` names a real directory only after this
    // call.
    if (!mkdtemp(folder.data()))
        throw std::system_error(errno, std::generic_category(), "No temporary folder " + folder);
    // Has to come before SetPersistent: until then Folders::Persistent() still names the folder to
    // copy from. A file that isn't there is skipped.
    if (content == Content::CopyOfPlayers) {
        for (const std::string_view name : {Preferences::FileName, Preferences::CopyName}) {
            const std::string original = Paths::Combine(Folders::Persistent(), name);
            if (Files::Exists(original))
                Files::WriteBytes(Paths::Combine(folder, name), Files::ReadBytes(original), Files::Readers::OwnerOnly);
        }
    }
    Folders::SetPersistent(folder);
}

ThrowawayState::~ThrowawayState()
{
    // With an error code remove_all reports a failure here instead of throwing out of a
    // destructor.
    std::error_code leftToTheSystem;
    std::filesystem::remove_all(folder, leftToTheSystem);
}
