#pragma once

#include <deque>
#include <memory>
#include <string>

namespace Engine {

class WebRequest;
struct CrashReport;

/// Sends reports one after another, each once in a run. A report is a file until it has been taken; one that the disk
/// refuses is sent all the same. Held by a `std::shared_ptr`.
class CrashOutbox : public std::enable_shared_from_this<CrashOutbox> {
public:
    CrashOutbox(std::string folder, std::string configuredAddress);
    ~CrashOutbox();

    /// Sends the reports that earlier runs have left.
    void SendWhatWaits();
    void Add(CrashReport report);
    /// Heeds an answer that has come, and sends no more.
    void Close();

private:
    struct Letter {
        std::string file;
        std::string body;
    };

    /// Once a frame while there is something to send.
    void Advance();
    void HeedAnswer();

    const std::string folder;
    const std::string configuredAddress;
    std::deque<Letter> letters; // the first is on its way while there is a request
    std::unique_ptr<WebRequest> request;
    double sentAt = 0.0;
    bool isClosed = false;
};

} // namespace Engine
