#pragma once

#include "tools/service/Service.h"

#include <memory>
#include <optional>

namespace DevelopmentService {

/// Speaks HTTP for the service, on the loopback address only.
class Server {
public:
    /// Without a port: the one of last time, or else any that is free. Throws when it can't listen.
    Server(Service& service, std::optional<int> port);
    ~Server();

    const std::string& Address() const { return address; }
    /// Until the process ends.
    void Run();

private:
    class Listener;

    std::unique_ptr<Listener> listener;
    std::string address;
};

} // namespace DevelopmentService
