#pragma once

#include "presentation/screens/IFullScreenManager.h"

#include <vector>

namespace KorvaneModules::PuzzleGames::GameCore {

class FullScreenManager final : public IFullScreenManager {
public:
    explicit FullScreenManager(Ref<IFullScreenTransition> transition);

    HookList<ChangeInfo>& PreChange() override { return preChange; }
    HookList<ChangeInfo>& PostChange() override { return postChange; }
    HookList<ChangeInfo>& MidChange() override { return midChange; }

    Ref<IFullScreenOwner> Top() const override { return top; }
    Fibers::Routine Push(Ref<IFullScreenOwner> owner) override;
    Fibers::Routine Pop() override;
    void PushInstantly(Ref<IFullScreenOwner> owner) override;
    void PopInstantly() override;
    Fibers::Routine ChangeToSameScreen() override;

    /// These are the stack from now on, the lowest first. Nobody is told.
    void PrepareStackWithoutNotifications(std::vector<Ref<IFullScreenOwner>> owners);
    /// The same, and the last of them acquires the screen and is ready.
    void PrepareStackImmediately(std::vector<Ref<IFullScreenOwner>> owners);

private:
    Fibers::Routine ChangeWithTransition(Ref<IFullScreenOwner> next);
    void ChangeInstantly(Ref<IFullScreenOwner> next);
    void AcquireInstantly() const;
    void RemoveTopFromStack();
    Ref<IFullScreenOwner> LastOfStack() const { return stack.empty() ? nullptr : stack.back(); }

    const Ref<IFullScreenTransition> transition;
    HookList<ChangeInfo> preChange;
    HookList<ChangeInfo> postChange;
    HookList<ChangeInfo> midChange;
    std::vector<Ref<IFullScreenOwner>> stack;
    Ref<IFullScreenOwner> top; // follows the stack in the middle of a change
};

} // namespace KorvaneModules::PuzzleGames::GameCore
