/*
 * An immutable value object: identifier, name and revision are fixed at construction and read
 * through the `ILevelLocationData` interface.
 */
#pragma once

#include "level/session/ILevelProxy.h"

#include <utility>

namespace KorvaneModules::LevelAbstractions {

class LevelLocationData : public ILevelLocationData {
public:
    LevelLocationData(std::string identifier, std::string name, int revision)
        : identifier(std::move(identifier))
        , name(std::move(name))
        , revision(revision)
    {
    }

    // The strings are returned by reference, so they are valid only while this object lives.
    const std::string& Identifier() const override { return identifier; }
    const std::string& Name() const override { return name; }
    int Revision() const override { return revision; }

private:
    const std::string identifier;
    const std::string name;
    const int revision;
};

} // namespace KorvaneModules::LevelAbstractions
