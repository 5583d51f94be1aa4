#pragma once

namespace Client {

/// Carries a press of the pause button to the loop of the level. Several presses before the loop looks are one.
class ILevelPause {
public:
    virtual ~ILevelPause() = default;

    virtual bool IsPauseRequested() const = 0;
    virtual void ConsumePauseRequest() = 0;
    virtual void RequestPause() = 0;
};

class LevelPause final : public ILevelPause {
public:
    bool IsPauseRequested() const override { return isPauseRequested; }
    void ConsumePauseRequest() override { isPauseRequested = false; }
    void RequestPause() override { isPauseRequested = true; }

private:
    bool isPauseRequested = false;
};

} // namespace Client
