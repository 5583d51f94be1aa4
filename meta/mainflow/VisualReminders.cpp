#include "meta/mainflow/VisualReminders.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client {

std::vector<Ref<IVisualReminder>> VisualReminders::IterateReminders() const
{
    std::vector<Ref<IVisualReminder>> all;
    for (const auto& [type, reminders] : remindersPerType)
        all.insert(all.end(), reminders.begin(), reminders.end());
    return all;
}

void VisualReminders::Queue(Engine::TypeId type, Ref<IVisualReminder> reminder)
{
    std::vector<Ref<IVisualReminder>>& reminders = remindersPerType[type];
    if (std::find(reminders.begin(), reminders.end(), reminder) == reminders.end())
        reminders.push_back(std::move(reminder));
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
