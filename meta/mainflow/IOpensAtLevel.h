#pragma once

namespace Client::MainFlow {

/// On the root of the main view: something that is locked until the player comes to some level, and that a
/// configuration may switch on and off.
class IOpensAtLevel {
public:
    virtual ~IOpensAtLevel() = default;

    /// Either may have happened while the view is shown. What was open and still is has to go on undisturbed.
    virtual void FollowProgress() = 0;
};

} // namespace Client::MainFlow
