/*
 * Runs an HTTP or HTTPS server on a thread of its own and points the engine's network at it for as
 * long as the object lives. A GET, POST or PUT is recorded, then passed to the test's function,
 * whose answer Send turns into a response. The server's threads and the test share the list of
 * requests, which the mutex guards. The network settings are static and the destructor resets
 * them, so only one such server should live at a time.
 */
#include "tests/support/LocalServer.h"

#include "engine/net/FramePatience.h"
#include "engine/net/Network.h"
#include "engine/text/Guid.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <mutex>
#include <openssl/pem.h>
#include <openssl/x509v3.h>
#include <thread>

using Engine::Network;

namespace {

template <class T, void (*Free)(T*)> using Owned = std::unique_ptr<T, decltype([](T* object) { Free(object); })>;

/// With a certificate that is signed by its own key, and good for an hour.
std::unique_ptr<httplib::Server> MakeSecureServer(LocalServer::Certificate kind)
{
    const Owned<EVP_PKEY, EVP_PKEY_free> key(EVP_EC_gen("P-256"));
    const Owned<X509, X509_free> certificate(X509_new());
    X509_set_version(certificate.get(), X509_VERSION_3);
    // Both times are offsets in seconds from now: made at 12:00, the certificate is valid from
    // 11:00 to 13:00.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_NAME* const name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "O", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("Test"), -1, -1, 0);
    // Subject and issuer are the same, as a self-signed certificate needs. The name belongs to the
    // certificate, so it isn't freed here.
    X509_set_issuer_name(certificate.get(), name);
    const Owned<X509_EXTENSION, X509_EXTENSION_free> hosts(X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name,
        kind == LocalServer::Certificate::ForAnotherHost ? "DNS:another.invalid"
                                                         : "DNS:localhost,DNS:bucket.storage.localhost"));
    X509_add_ext(certificate.get(), hosts.get(), -1);
    // Signing comes last because the signature covers the fields and the extension set above.
    X509_sign(certificate.get(), key.get(), EVP_sha256());

    // The unknown certificate is not added to the trusted ones. The one for another host is, so
    // that the host name alone is what doesn't match.
    if (kind != LocalServer::Certificate::Unknown) {
        const std::string file = testing::TempDir() + Engine::Guid::New() + ".pem";
        const Owned<BIO, BIO_free_all> output(BIO_new_file(file.c_str(), "w"));
        PEM_write_bio_X509(output.get(), certificate.get());
        Network::TrustCertificates(file);
    }
    return std::make_unique<httplib::SSLServer>(certificate.get(), key.get());
}

void Send(const LocalServer::Answer& answer, httplib::Response& response)
{
    response.status = answer.status;
    response.headers.insert(answer.headers.begin(), answer.headers.end());
    if (answer.flood == 0)
        return response.set_content(answer.body, "application/json");
    // The provider runs after this function has returned, hence the copy of the answer. It is
    // called with the count of bytes sent so far: with a body of 10 bytes and a flood of 2 MiB, it
    // writes at 0 and at 1 MiB + 10, and ends at 2 MiB + 10.
    response.set_chunked_content_provider("application/json", [answer](size_t sent, httplib::DataSink& sink) {
        const std::string piece = (sent == 0 ? answer.body : "") + std::string(1 << 20, ' ');
        if (std::cmp_less(sent, answer.flood))
            return sink.write(piece.data(), piece.size());
        sink.done();
        return true;
    });
}

} // namespace

struct LocalServer::State {
    bool isSecure = false;
    std::unique_ptr<httplib::Server> server;
    int port = 0;
    std::mutex mutex;
    std::vector<Request> requests;
    std::jthread listening;
};

LocalServer::LocalServer(std::function<Answer(const Request&)> answer, Certificate certificate)
    : state(std::make_unique<State>())
{
    state->isSecure = certificate != Certificate::None;
    state->server = state->isSecure ? MakeSecureServer(certificate) : std::make_unique<httplib::Server>();
    const httplib::Server::Handler serve = [this, answer = std::move(answer)](
                                               const httplib::Request& sent, httplib::Response& response) {
        Request request{sent.method, sent.target, {sent.headers.begin(), sent.headers.end()}, sent.body};
        // The library adds what it knows of the connection.
        std::erase_if(request.headers, [](const auto& header) {
            return header.first.starts_with("REMOTE_") || header.first.starts_with("LOCAL_");
        });
        {
            // The lock is released before the test's function runs, so that function may call
            // Requests() and finds its own request there.
            const std::lock_guard lock(state->mutex);
            state->requests.push_back(request);
        }
        Send(answer(request), response);
    };
    state->server->Get(".*", serve).Post(".*", serve).Put(".*", serve).set_tcp_nodelay(true);
    // Binding comes before the thread starts, so the port is known when the address is handed to
    // the network.
    state->port = state->server->bind_to_any_port("127.0.0.1");
    state->listening = std::jthread([this] { state->server->listen_after_bind(); });
    Network::TalkToService(Address());
    Engine::FramePatience::Set(std::chrono::seconds(20)); // No answer may be late because the machine is busy.
}

LocalServer::~LocalServer()
{
    Network::TalkToNobody();
    Network::TrustCertificates("");
    Engine::FramePatience::Set(Engine::FramePatience::Usual);
    while (!state->server->is_running()) // Until then it wouldn't hear.
        std::this_thread::yield();
    // This ends the loop in listen_after_bind; without it the join would wait for ever.
    state->server->stop();
    state->listening.join();
}

std::string LocalServer::Address() const
{
    return (state->isSecure ? "https://localhost:" : "http://localhost:") + std::to_string(state->port);
}

int LocalServer::Port() const
{
    return state->port;
}

std::vector<LocalServer::Request> LocalServer::Requests() const
{
    // The copy is made under the lock, so a caller can walk through it while requests still come
    // in.
    const std::lock_guard lock(state->mutex);
    return state->requests;
}
