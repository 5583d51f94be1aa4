#pragma once

namespace Client::FirstTimePlaying {

/// A new player goes straight into the first levels and meets the main screen only after them.
class IFirstTimePlayingProvider {
public:
    virtual ~IFirstTimePlayingProvider() = default;

    /// Until the first levels are won.
    virtual bool IsFirstTimePlaying() const = 0;
    /// From 1.
    virtual int GetCurrentLevelNumber() const = 0;
    /// Sessions in one run of the game, won or not.
    virtual int AmountOfLevelsBeforeReachingMainMap() const = 0;
};

} // namespace Client::FirstTimePlaying
