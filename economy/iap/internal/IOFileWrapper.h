/*
 * Puts file access behind an interface, so that code which reads files can be given a substitute
 * for the engine's file functions.
 */
#pragma once

#include "engine/storage/Files.h"

namespace KorvaneModules::InAppPurchase::Utils {

class IIOFileWrapper {
public:
    virtual ~IIOFileWrapper() = default;

    virtual bool Exists(const std::string& path) const = 0;
    // Loads the whole file into memory at once.
    virtual std::vector<uint8_t> ReadAllBytes(const std::string& path) const = 0;
};

class IOFileWrapper final : public IIOFileWrapper {
public:
    bool Exists(const std::string& path) const override { return Engine::Files::Exists(path); }
    std::vector<uint8_t> ReadAllBytes(const std::string& path) const override { return Engine::Files::ReadBytes(path); }
};

} // namespace KorvaneModules::InAppPurchase::Utils
