/*
 * Keeps tutorial ids in order of adding, each of them once. Merging goes through
 * AddCompletedTutorial as well, so its test for empty and known ids covers both ways in.
 */
#include "presentation/tutorials/CompletedTutorialList.h"

#include <algorithm>

namespace KorvaneModules {

bool CompletedTutorialList::HasCompletedTutorial(const std::string& id) const
{
    return std::ranges::find(CompletedTutorials, id) != CompletedTutorials.end();
}

bool CompletedTutorialList::AddCompletedTutorial(const std::string& id)
{
    if (id.empty() || HasCompletedTutorial(id))
        return false;
    CompletedTutorials.push_back(id);
    return true;
}

void CompletedTutorialList::RemoveCompletedTutorial(const std::string& id)
{
    if (const auto found = std::ranges::find(CompletedTutorials, id); found != CompletedTutorials.end())
        CompletedTutorials.erase(found);
}

void CompletedTutorialList::AddAllOf(const CompletedTutorialList& other)
{
    // With A and B here and B and C in the other, the result is A, B, C; an id that the other
    // lacks stays.
    for (const std::string& id : other.CompletedTutorials)
        AddCompletedTutorial(id);
}

} // namespace KorvaneModules
