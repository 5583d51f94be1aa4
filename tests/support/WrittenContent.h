#pragma once

#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>
#include <memory>
#include <unistd.h>

/// A content folder that holds only what the test writes into it, and a host that reads from there.
class WrittenContent {
public:
    WrittenContent() { Engine::Files::DeleteFolder(folder); }
    ~WrittenContent() { Engine::Files::DeleteFolder(folder); }

    void Write(const std::string& name, std::string_view text) const
    {
        Engine::Files::CreateFolder(Engine::Paths::Parent(folder + "/" + name));
        Engine::Files::WriteText(folder + "/" + name, text);
    }
    Engine::TestHost& Start()
    {
        host = std::make_unique<Engine::TestHost>(Engine::TestHost::Options{.content = folder});
        return *host;
    }
    /// The text of every error in the log.
    std::vector<std::string> Errors() const
    {
        std::vector<std::string> errors;
        for (const Engine::LogMessage& line : host->Lines()) {
            if (line.kind == Engine::LogKind::Error)
                errors.push_back(line.text);
        }
        return errors;
    }

    const std::string folder = testing::TempDir() + "quarlow-content-" + std::to_string(getpid());
    std::unique_ptr<Engine::TestHost> host;
};
