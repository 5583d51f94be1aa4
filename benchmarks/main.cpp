#include "benchmarks/LimitsReporter.h"
#include "boot/GameTypes.h"

/// Returns 1 when a limit doesn't hold.
int main(int argumentCount, char** arguments)
{
    benchmark::Initialize(&argumentCount, arguments);
    if (benchmark::ReportUnrecognizedArguments(argumentCount, arguments))
        return 1;
    RegisterGameTypes();
    LimitsReporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    return reporter.PrintLimits() ? 0 : 1;
}
