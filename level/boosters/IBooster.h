#pragma once

#include <string>

namespace KorvaneModules::Quarlow {

enum class BoosterType {
    PreGame = 0, // chosen before the level
    InGame = 1, // by a button during it
    Object = 2, // lies in it and acts when swallowed
};

class IBooster {
public:
    virtual ~IBooster() = default;

    virtual BoosterType Type() const = 0;
    virtual const std::string& Id() const = 0;
    virtual const std::string& Name() const = 0;
    virtual bool IsUnlocked() const = 0;
    /// The number of the main level from which it is unlocked.
    virtual int UnlocksAtLevel() const { return 1; }
    /// Coins for `PurchaseAmount` pieces.
    virtual int Cost() const = 0;
    virtual int PurchaseAmount() const = 0;
};

} // namespace KorvaneModules::Quarlow
