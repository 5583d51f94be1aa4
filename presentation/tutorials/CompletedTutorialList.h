#pragma once

#include <string>
#include <vector>

namespace KorvaneModules {

/// What the player's settings keep of one kind of tutorials.
struct CompletedTutorialList {
    /// Ids, in the order in which they were added.
    std::vector<std::string> CompletedTutorials;

    bool HasCompletedTutorial(const std::string& id) const;
    /// False, and nothing changes, for an empty id and for one that is there.
    bool AddCompletedTutorial(const std::string& id);
    void RemoveCompletedTutorial(const std::string& id);

protected:
    /// What was completed on any device stays completed.
    void AddAllOf(const CompletedTutorialList& other);
};

} // namespace KorvaneModules
