// Packs the files of a folder into a bundle, each under its path from there: pack FOLDER FILE

#include "engine/resources/AssetBundleWriter.h"

#include <exception>
#include <fmt/format.h>

int main(int argumentCount, char** arguments)
try {
    if (argumentCount != 3) {
        fmt::print(stderr, "Use: pack FOLDER FILE\n");
        return 2;
    }
    Engine::AssetBundleWriter().AddFolder(arguments[1]).Write(arguments[2]);
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
