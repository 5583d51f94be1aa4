#include "runtime/tools/KorvaneStopWatch.h"

#include "engine/text/NumberText.h"
#include "foundation/logging/Log.h"
#include "runtime/tools/LogCategory.h"

KorvaneStopWatch KorvaneStopWatch::StartNew(const std::string& name)
{
    KorvaneStopWatch started;
    started.name = "StopWatch: " + name;
    return started;
}

void KorvaneStopWatch::End()
{
    if (!stoppedAfter)
        stoppedAfter = watch.Seconds();
    KorvaneModules::KorvaneLogging::Log::Info(KorvaneModules::RuntimeTools::LogCategory::Instance(),
        [this] { return name + " " + Engine::NumberText::General(*stoppedAfter * 1000.0); });
}
