#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client {

struct VisualReminderReward {
    std::string ItemId;
    int Amount = 0;
};

/// Rewards that the player already has and has not yet seen fly in.
class IVisualReminder {
public:
    virtual ~IVisualReminder() = default;
    virtual const std::vector<VisualReminderReward>& Rewards() const = 0;
};

class IVisualReminders {
public:
    virtual ~IVisualReminders() = default;

    /// Queued under exactly this type; the same object twice counts once.
    template <class T> void AddReminder(const Ref<T>& reminder) { Queue(typeid(T), reminder); }
    /// All of them: type by type in the order in which each first came, then in the order of adding.
    virtual std::vector<Ref<IVisualReminder>> IterateReminders() const = 0;

protected:
    virtual void Queue(Engine::TypeId type, Ref<IVisualReminder> reminder) = 0;
};

/// Forgotten with the process.
class VisualReminders final : public IVisualReminders {
public:
    std::vector<Ref<IVisualReminder>> IterateReminders() const override;
    template <class T> void ClearReminders() { remindersPerType[typeid(T)].clear(); }

    static void Describe(TypeDescription<VisualReminders>& type);

protected:
    void Queue(Engine::TypeId type, Ref<IVisualReminder> reminder) override;

private:
    OrderedMap<Engine::TypeId, std::vector<Ref<IVisualReminder>>> remindersPerType;
};

class VisualRemindersSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    Ref<VisualReminders> visualReminders = MakeRef<VisualReminders>();

    static void Describe(TypeDescription<VisualRemindersSystemComposer>& type);
};

} // namespace Client
