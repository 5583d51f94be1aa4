#pragma once

/// Prints the definitions of the analytics events, as the game loads them.
void ReportOnEvents();
