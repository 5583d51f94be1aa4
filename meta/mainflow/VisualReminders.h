#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

#include <algorithm>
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
    template <class T> void AddReminder(const Ref<T>& reminder) { AddReminder(typeid(T), reminder); }
    virtual void AddReminder(Engine::TypeId type, Ref<IVisualReminder> reminder) = 0;
    /// All of them: type by type in the order in which each first came, then in the order of adding.
    virtual std::vector<Ref<IVisualReminder>> IterateReminders() const = 0;
};

/// The queue, which the main screen empties. Forgotten with the process.
class VisualReminders final : public IVisualReminders {
public:
    using IVisualReminders::AddReminder;
    void AddReminder(Engine::TypeId type, Ref<IVisualReminder> reminder) override;
    std::vector<Ref<IVisualReminder>> IterateReminders() const override;

    /// In the order of adding.
    std::vector<Ref<IVisualReminder>> GetReminders(Engine::TypeId type) const;
    template <class T> std::vector<Ref<T>> GetReminders() const
    {
        std::vector<Ref<T>> typed;
        for (const Ref<IVisualReminder>& reminder : GetReminders(typeid(T)))
            typed.push_back(Engine::Cast<T>(reminder));
        return typed;
    }
    /// The oldest, or none.
    template <class T> Ref<T> GetReminder() const
    {
        const std::vector<Ref<T>> all = GetReminders<T>();
        return all.empty() ? nullptr : all.front();
    }
    template <class T> bool HasReminder(const Ref<T>& reminder) const
    {
        return std::ranges::count(GetReminders<T>(), reminder) > 0;
    }
    template <class T> bool HasAnyReminders() const { return !GetReminders(typeid(T)).empty(); }
    bool HasAny() const { return !IterateReminders().empty(); }

    /// Takes the oldest out of the queue. False, and none, when there is none.
    template <class T> bool ClaimNextReminder(Ref<T>& reminder)
    {
        reminder = GetReminder<T>();
        if (reminder)
            ClearReminder(reminder);
        return static_cast<bool>(reminder);
    }
    /// Throws for a type that was never added or cleared.
    void ClearReminder(Engine::TypeId type, const Ref<IVisualReminder>& reminder);
    template <class T> void ClearReminder(const Ref<T>& reminder) { ClearReminder(typeid(T), reminder); }
    void ClearReminders(Engine::TypeId type) { remindersPerType[type].clear(); }
    template <class T> void ClearReminders() { ClearReminders(typeid(T)); }

    static void Describe(TypeDescription<VisualReminders>& type);

private:
    OrderedMap<Engine::TypeId, std::vector<Ref<IVisualReminder>>> remindersPerType;
};

class VisualRemindersSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    Ref<VisualReminders> visualReminders = MakeRef<VisualReminders>();

    static void Describe(TypeDescription<VisualRemindersSystemComposer>& type);
};

} // namespace Client
