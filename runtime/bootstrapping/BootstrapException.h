#pragma once

#include "engine/core/TypeId.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace KorvaneModules::Bootstrapping {

/// A composer or builder that couldn't be made, and the types of the parameters that it waits for.
struct ComposerInfo {
    Engine::TypeId ComposerType;
    std::vector<Engine::TypeId> MissingArguments;
};

struct BootFailedData {
    std::vector<ComposerInfo> ComposerInfos;
};

class MissingObjectsFinder {
public:
    /// The composers that are the root of the failure. What another failed composer would have given isn't counted as
    /// missing, so composers that wait only for each other are not among them.
    static std::vector<ComposerInfo> GetMissingObjects(const BootFailedData& data);
};

class BootstrapExceptionMessageGenerator {
public:
    static std::string GenerateMessage(const BootFailedData& data);
};

/// The bootstrapper has given up. The message names what nobody gives, and who waits for it.
class BootstrapException final : public std::runtime_error {
public:
    explicit BootstrapException(std::vector<ComposerInfo> composerInfos);

    static std::string CreateMessage(std::vector<ComposerInfo> composerInfos);
};

} // namespace KorvaneModules::Bootstrapping
