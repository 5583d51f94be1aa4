#include "boot/ContentReport.h"

#include "engine/Application.h"
#include "engine/resources/ContentCheck.h"

#include <cstdio>
#include <string>
#include <vector>

int ReportOnContent()
{
    Engine::ApplicationSettings settings;
    settings.display = Engine::ApplicationSettings::Display::None;
    settings.withSound = false;
    const Engine::Application application(settings);
    const std::vector<std::string> faults = Engine::CheckContent();
    for (const std::string& fault : faults)
        std::printf("%s\n", fault.c_str());
    std::printf(faults.empty() ? "The content has no faults.\n" : "%zu faults.\n", faults.size());
    return faults.empty() ? 0 : 1;
}
