#pragma once

#include <optional>
#include <string_view>

namespace DevelopmentService {

/// Whose secret goes into the key of a signature.
enum class Signer { Device, User };

/// None for a path that is no endpoint of the game's web service.
std::optional<Signer> SignerOf(std::string_view path);

} // namespace DevelopmentService
