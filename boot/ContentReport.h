#pragma once

/// Reads all content and the baked levels, and prints one line for each fault. Gives the exit code: 1 when there are
/// some. Needs the registered types, and that no application runs.
int ReportOnContent();
