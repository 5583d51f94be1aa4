#pragma once

#include <string>

/// Prints what a level file holds, how the hole would grow from it and which events a session with it raises. Throws
/// when the file is unsound. Needs the registered types, and that no application runs.
void ReportOnLevel(const std::string& name);

/// Prints how large each element is, what it is worth and which hole takes it, with the bounds of its meshes for those
/// who write element files. Needs the same.
void ReportOnElements();
