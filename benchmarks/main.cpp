#include "boot/GameTypes.h"

#include <benchmark/benchmark.h>

int main(int argumentCount, char** arguments)
{
    benchmark::Initialize(&argumentCount, arguments);
    if (benchmark::ReportUnrecognizedArguments(argumentCount, arguments))
        return 1;
    RegisterGameTypes();
    benchmark::RunSpecifiedBenchmarks();
}
