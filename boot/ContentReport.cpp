#include "boot/ContentReport.h"

#include "engine/Application.h"
#include "engine/resources/ContentCheck.h"

#include <cstdio>
#include <string>
#include <vector>

int ReportOnContent()
{
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const std::vector<std::string> faults = Engine::CheckContent();
    for (const std::string& fault : faults)
        std::printf("%s\n", fault.c_str());
    std::printf(faults.empty() ? "The content has no faults.\n" : "%zu faults.\n", faults.size());
    return faults.empty() ? 0 : 1;
}
