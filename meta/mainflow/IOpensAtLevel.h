#pragma once

namespace Client::MainFlow {

/// On the root of the main view: something that is locked until the player comes to some level.
class IOpensAtLevel {
public:
    virtual ~IOpensAtLevel() = default;

    /// The player may have come to that level while the view is shown. What is open already has to go on undisturbed.
    virtual void FollowProgress() = 0;
};

} // namespace Client::MainFlow
