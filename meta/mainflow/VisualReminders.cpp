/*
 * Keeps a list of reminders for each type id. Claiming one reads the oldest from a copy of its
 * list and then erases it from the stored one, so callers may clear reminders while they walk a
 * list they were given.
 */
#include "meta/mainflow/VisualReminders.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <stdexcept>

namespace Client {

std::vector<Ref<IVisualReminder>> VisualReminders::IterateReminders() const
{
    std::vector<Ref<IVisualReminder>> all;
    for (const auto& [type, reminders] : remindersPerType)
        all.insert(all.end(), reminders.begin(), reminders.end());
    return all;
}

void VisualReminders::AddReminder(Engine::TypeId type, Ref<IVisualReminder> reminder)
{
    // Makes an empty list for a new type. A list that runs empty stays, and with it the type's
    // place in the order.
    std::vector<Ref<IVisualReminder>>& reminders = remindersPerType[type];
    if (std::find(reminders.begin(), reminders.end(), reminder) == reminders.end())
        reminders.push_back(std::move(reminder));
}

std::vector<Ref<IVisualReminder>> VisualReminders::GetReminders(Engine::TypeId type) const
{
    // Looks without adding an entry, which would keep `ClearReminder` from throwing later.
    const auto* const reminders = remindersPerType.Find(type);
    return reminders ? *reminders : std::vector<Ref<IVisualReminder>>();
}

void VisualReminders::ClearReminder(Engine::TypeId type, const Ref<IVisualReminder>& reminder)
{
    auto* const reminders = remindersPerType.Find(type);
    if (!reminders)
        throw std::out_of_range("No reminder was ever queued of type " + Engine::TypeName(type));
    // A reminder that is already gone is no error, as long as its type has an entry.
    std::erase(*reminders, reminder);
}

void VisualReminders::Describe(TypeDescription<VisualReminders>& type)
{
    type.Is<IVisualReminders>();
}

void VisualRemindersSystemComposer::Describe(TypeDescription<VisualRemindersSystemComposer>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&VisualRemindersSystemComposer::visualReminders>("VisualReminders");
}

} // namespace Client
