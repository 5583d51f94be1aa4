#pragma once

#include <string>

/// Lets a quick and a slow `Person` play a baked level so many times each, and prints how they fare by its clock, and
/// by which clock each would win how often. "all" stands for every level. Plays side by side in as many processes as
/// the variable JOBS says, else in two. `games`: 1,000 at most, since a pipe has to hold their numbers.
void ReportOnPeople(const std::string& levelName, int games);
