/*
 * Puts the service behind an HTTP server on the loopback address. Each connection has its own
 * thread, and the Listener turns a request into an Exchange, has it answered and copies the result
 * into the response. One mutex lets a single request at a time work on the storage, inside a
 * transaction that also covers its log line. Waiting and sending happen after the mutex is
 * released, so a slow or mute answer doesn't hold up the others.
 */
#include "tools/service/Server.h"

#include "tools/service/Orders.h"
#include "tools/service/RequestLog.h"

#include <chrono>
#include <fmt/format.h>
#include <fstream>
#include <httplib.h>
#include <mutex>
#include <thread>

namespace DevelopmentService {

namespace {

constexpr const char* Loopback = "127.0.0.1";
// 64 MiB; the library turns longer bodies away before Serve() is reached.
constexpr size_t LargestRequest = size_t(64) << 20; // bytes
constexpr size_t PieceOfFile = size_t(256) << 10;

/// However many connections are mute or slow, the next one is served at once.
class ThreadPerConnection final : public httplib::TaskQueue {
public:
    // The threads are detached and shutdown() has none to join, so the Listener and the Service
    // must outlive the connections being served.
    void enqueue(std::function<void()> serve) override { std::thread(std::move(serve)).detach(); }
    void shutdown() override { }
};

Exchange ToExchange(const httplib::Request& request)
{
    Exchange exchange{.method = request.method,
        .path = request.path,
        .query = {request.params.begin(), request.params.end()},
        .body = request.body,
        .serviceAddress = fmt::format("http://{}:{}", Loopback, request.local_port)};
    // Names in the library's map are const, so the headers are copied into pairs whose names can
    // be changed. Lower case lets look-ups such as "content-type" match however the client wrote
    // the name.
    for (auto [name, value] :
        std::vector<std::pair<std::string, std::string>>(request.headers.begin(), request.headers.end())) {
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
        exchange.headers[name] = value;
    }
    return exchange;
}

/// Keeps the connection open without a byte of the body, until the other side gives up.
void SayNothing(httplib::Response& response)
{
    // The library calls this again and again. Each call waits 100 ms and writes nothing, and false
    // ends the response once the connection can't be written to.
    response.set_chunked_content_provider("application/json", [](size_t, httplib::DataSink& sink) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        return sink.is_writable();
    });
}

void SendFile(const Exchange& exchange, httplib::Response& response)
{
    // The provider runs after this function has returned, so it shares ownership of the stream.
    const auto file = std::make_shared<std::ifstream>(exchange.answerFile, std::ios::binary);
    response.set_content_provider(std::filesystem::file_size(exchange.answerFile), exchange.contentType,
        [file](size_t offset, size_t length, httplib::DataSink& sink) {
            // At most 256 KiB go out for each call, and the library asks again from the next
            // offset: a file of 600 KiB leaves as 256, 256 and 88. A failed read returns false and
            // ends the transfer.
            std::string piece(std::min(length, PieceOfFile), '\0');
            file->seekg(static_cast<std::streamoff>(offset));
            return file->read(piece.data(), std::ssize(piece)) && sink.write(piece.data(), piece.size());
        });
}

} // namespace

class Server::Listener final : public httplib::Server {
public:
    explicit Listener(Service& service)
        : service(service)
    {
        new_task_queue = [] { return new ThreadPerConnection; };
        set_tcp_nodelay(true);
        set_payload_max_length(LargestRequest);
        set_socket_options([](socket_t socket) { // The library's own would let two services share a port.
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
        });
        const Handler serve = [this](const httplib::Request& request, httplib::Response& response) {
            Serve(request, response);
        };
        // All paths lead to the same function, because Service::Answer() does the routing.
        Get(".*", serve).Post(".*", serve).Put(".*", serve).Delete(".*", serve);
    }

    /// The library lets only five connections wait.
    void LengthenQueue() const { ::listen(svr_sock_, SOMAXCONN); }

private:
    void Serve(const httplib::Request& request, httplib::Response& response)
    {
        Exchange exchange = ToExchange(request);
        const Delivery delivery = Answer(exchange);
        if (delivery.isMute)
            return SayNothing(response);
        // Answer() has released its lock by now, so just this connection's thread sleeps.
        std::this_thread::sleep_for(std::chrono::duration<double>(delivery.delaySeconds));

        response.status = exchange.status;
        for (const auto& [name, value] : exchange.answerHeaders)
            response.set_header(name, value);
        if (exchange.answerFile.empty())
            response.set_content(exchange.answer, exchange.contentType);
        else
            SendFile(exchange, response);
    }

    Delivery Answer(Exchange& exchange)
    {
        // Held for the whole answer, as handlers rely on running one at a time.
        const std::lock_guard lock(answering);
        try {
            Storage::Transaction transaction(service.storage);
            const Delivery delivery = AnswerAsOrdered(service, exchange);
            // Logged before the commit, so the work and its line are kept together or not at all.
            WriteToLog(service.storage, exchange);
            transaction.Commit();
            return delivery;
        } catch (const std::exception& error) {
            // The transaction has ended without a commit before this block runs, so the line
            // written here is not part of it. Replacing the exchange drops a half-made answer, and
            // the error text goes into the notes for the log.
            exchange = {.path = exchange.path, .status = 500, .deviceId = exchange.deviceId, .notes = {error.what()}};
            WriteToLog(service.storage, exchange);
            return {};
        }
    }

    Service& service;
    std::mutex answering;
};

Server::Server(Service& service, std::optional<int> port)
    : listener(std::make_unique<Listener>(service))
{
    int taken = port.value_or(service.storage.Find("service", "port").value_or(0).get<int>());
    // A port that was asked for has no substitute. Without one, a remembered port that is taken
    // gives way to a free one, and 0 means that none is remembered.
    if (taken == 0 || !listener->bind_to_port(Loopback, taken))
        taken = port ? -1 : listener->bind_to_any_port(Loopback);
    if (taken < 0)
        throw std::runtime_error(port ? fmt::format("The port {} is taken", *port) : "No port is free");
    // Needs the bound socket, so it can't be done in the Listener's constructor.
    listener->LengthenQueue();
    // Stored once the port is bound, so the next start can have the same address.
    service.storage.Put("service", "port", taken);
    address = fmt::format("http://{}:{}", Loopback, taken);
}

// Defined here because the unique_ptr needs the complete Listener to delete it.
Server::~Server() = default;

void Server::Run()
{
    listener->listen_after_bind();
}

} // namespace DevelopmentService
