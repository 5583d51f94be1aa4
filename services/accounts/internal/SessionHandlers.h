#pragma once

namespace KorvaneModules::AccountModule::Commands {

/// A provider's login page covers the game; coming back from it is no new session.
class ISessionHandler {
public:
    virtual ~ISessionHandler() = default;
    virtual void PushIgnoreAppResume() = 0;
    virtual void PopIgnoreAppResume() = 0;
};

class AndroidSessionHandler final : public ISessionHandler {
public:
    void PushIgnoreAppResume() override;
    void PopIgnoreAppResume() override;
};

class NullSessionHandler final : public ISessionHandler {
public:
    void PushIgnoreAppResume() override { }
    void PopIgnoreAppResume() override { }
};

} // namespace KorvaneModules::AccountModule::Commands
