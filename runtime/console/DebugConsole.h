#pragma once

#include "runtime/console/RuntimeConsole.h"

/// What a console would do to the picture behind it.
class ICameraFade {
public:
    virtual ~ICameraFade() = default;
    virtual void FadeOut() = 0;
    virtual void FadeIn() = 0;

    static void Describe(Engine::TypeDescription<ICameraFade>&) { }
};

/// What a console would do to the touches of the game.
class IInput {
public:
    virtual ~IInput() = default;
    virtual void EnableInput() = 0;
    virtual void DisableInput() = 0;

    static void Describe(Engine::TypeDescription<IInput>&) { }
};

class CameraFadeForDebugConsole final : public ICameraFade {
public:
    void FadeOut() override { }
    void FadeIn() override { }
};

class DebugConsoleInputImplementation final : public IInput {
public:
    void EnableInput() override { }
    void DisableInput() override { }
};

struct DebugConsoleSystem final : KorvaneModules::Foundation::ISystem {
    Engine::Ref<KorvaneModules::RuntimeConsole::IRuntimeConsole> runtimeConsole;

    static void Describe(Engine::TypeDescription<DebugConsoleSystem>& type);
};

/// Supplies the console, which is one without commands in this game.
class DebugConsoleSystemBuilder final : public KorvaneModules::Foundation::ISystemBuilder {
public:
    DebugConsoleSystemBuilder(const Engine::Ref<ICameraFade>&, const Engine::Ref<IInput>&) { }

    Engine::Ref<KorvaneModules::Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(DebugConsoleSystem); }

    static void Describe(Engine::TypeDescription<DebugConsoleSystemBuilder>& type);
};
