#pragma once

#include <string>
#include <sys/types.h>
#include <vector>

namespace Engine {

/// The development service as a child of this process; its program lies beside ours. It ends with this object, and with
/// the process however that ends.
class ServiceProcess {
public:
    /// Starts one whose state lies in `home`, unless one runs there. Throws with the reason when it can't start.
    explicit ServiceProcess(const std::string& home, const std::vector<std::string>& switches = {});
    ServiceProcess(const ServiceProcess&) = delete;
    ~ServiceProcess();

    const std::string& Address() const { return address; }

    /// Runs a command of `./service` to its end and gives what it printed. Throws that when it fails.
    static std::string Command(const std::vector<std::string>& words);

private:
    void End();

    pid_t process = -1;
    /// Its input and its output. When this closes, the service knows that we are gone.
    int line = -1;
    std::string address;
};

} // namespace Engine
