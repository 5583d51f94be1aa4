#pragma once

#include <string>

/// Reads all content and the baked levels, and prints one line for each fault. Gives the exit code: 1 when there are
/// some. Needs the registered types, and that no application runs.
int ReportOnContent();
/// The same for a configuration document that somebody wants to publish, written as the shipped one is or as its plain
/// "content". The game would mend or leave out most of what is named, but nobody wants that.
int ReportOnConfiguration(const std::string& file);
