/*
 * Listens on a loopback port and runs the test's script on a separate thread for each accepted
 * connection, in plain text or over TLS. Start opens the listener and the thread that runs Accept;
 * Accept hands connections to Serve, which makes the Peer that the script reads from and writes
 * to. Destruction goes the other way: the listener is shut down, Accept ends the connections and
 * joins their threads, and then the TLS context is freed.
 */
#include "engine/test/LoopbackServer.h"

#include <netinet/in.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <unistd.h>
#include <csignal>

#include "engine/files/File.h"

namespace engine {

namespace {

X509* SignCertificate(std::string_view host, EVP_PKEY* key) {
  auto* certificate = X509_new();
  X509_set_version(certificate, X509_VERSION_3);
  // Valid from an hour ago until an hour from now.
  X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  auto* subject = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(subject, "O", MBSTRING_ASC, reinterpret_cast<const uint8_t*>("Test"), -1, -1, 0);
  // Issuer and subject are the same, as it is signed with its own key.
  X509_set_issuer_name(certificate, subject);
  auto name = fmt::format("{}:{}", std::isdigit(host.at(0)) ? "IP" : "DNS", host);
  auto* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, name.c_str());
  X509_add_ext(certificate, names, -1);
  X509_EXTENSION_free(names);
  // Comes last, because the signature covers the fields set above.
  X509_sign(certificate, key, EVP_sha256());
  return certificate;
}

std::string PemOf(X509* certificate) {
  std::unique_ptr<BIO, decltype(&BIO_free)> memory(BIO_new(BIO_s_mem()), BIO_free);
  PEM_write_bio_X509(memory.get(), certificate);
  char* text = nullptr;
  long size = BIO_get_mem_data(memory.get(), &text);
  // Copies the text, which belongs to the BIO and goes with it.
  return {text, size_t(size)};
}

}  // namespace

std::string LoopbackServer::Peer::Read(size_t count) {
  std::string bytes(count, 0);
  size_t done = 0;
  while (done < count) {
    ssize_t read =
        _tls ? SSL_read(_tls, &bytes[done], int(count - done)) : recv(_socket, &bytes[done], count - done, 0);
    // Zero or less means an end or an error; what has come so far is still returned.
    if (read <= 0) break;
    done += size_t(read);
  }
  return bytes.substr(0, done);
}

std::string LoopbackServer::Peer::ReadRequest() {
  std::string head;
  while (!head.ends_with("\r\n\r\n")) {
    // Byte by byte, so that nothing after the blank line is taken from the connection too early.
    auto next = Read(1);
    if (next.empty()) return "";
    head += next;
  }
  constexpr std::string_view lengthHeader = "Content-Length: ";
  size_t length = head.find(lengthHeader);
  // With "Content-Length: 5" five more bytes are read. The header is found in just this spelling;
  // without it the head alone is returned.
  return length == std::string::npos ? head : head + Read(std::stoul(head.substr(length + lengthHeader.size())));
}

void LoopbackServer::Peer::Write(std::string_view bytes) {
  _tls ? SSL_write(_tls, bytes.data(), int(bytes.size())) : send(_socket, bytes.data(), bytes.size(), 0);
}

void LoopbackServer::Peer::WriteResponse(std::string_view status, std::string_view body, std::string_view headers) {
  // Extra headers must bring their own line ends, such as "A: b\r\n", because the next "\r\n" is
  // the blank line before the body.
  Write(fmt::format("HTTP/1.1 {}\r\nContent-Length: {}\r\n{}\r\n{}", status, body.size(), headers, body));
}

LoopbackServer::LoopbackServer(Script script) : _script(std::move(script)) { Start(); }

LoopbackServer::LoopbackServer(Script script, std::string_view host, const std::filesystem::path& certificate)
    : _script(std::move(script)), _tls(SSL_CTX_new(TLS_server_method())) {
  auto* key = EVP_EC_gen("P-256");
  auto* signedCertificate = SignCertificate(host, key);
  SSL_CTX_use_certificate(_tls, signedCertificate);
  SSL_CTX_use_PrivateKey(_tls, key);
  WriteFile(certificate, PemOf(signedCertificate));
  // The context holds references of its own to the certificate and the key, so ours can go.
  X509_free(signedCertificate);
  EVP_PKEY_free(key);
  Start();
}

LoopbackServer::~LoopbackServer() {
  // Wakes the thread that is blocked in accept4. The descriptor is closed after the join, so its
  // number can't be given to something else while that thread still uses it.
  shutdown(_listener, SHUT_RDWR);
  _thread.join();
  close(_listener);
  SSL_CTX_free(_tls);
}

void LoopbackServer::Start() {
  // The port is left at 0, so the system picks one, and getsockname writes it back into address.
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  auto* anyAddress = reinterpret_cast<sockaddr*>(&address);
  _listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (bind(_listener, anyAddress, size) || listen(_listener, 64) || getsockname(_listener, anyAddress, &size)) {
    throw Failure(fmt::format("No port is to be had: {}", std::strerror(errno)));
  }
  _port = ntohs(address.sin_port);
  _thread = std::thread([this] { Accept(); });
}

void LoopbackServer::Accept() {
  // Writing to a client that has gone must not end the tests. The threads of the connections inherit this.
  sigset_t brokenPipe;
  sigemptyset(&brokenPipe);
  sigaddset(&brokenPipe, SIGPIPE);
  pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);

  std::map<int, std::thread> served;
  for (int socket; (socket = accept4(_listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
    ++_connections;
    // Sockets stay open until the loop is over, so no number comes twice as a key.
    served[socket] = std::thread([this, socket] { Serve(socket); });
  }
  for (auto& [socket, thread] : served) {
    // Ends a read that a script may be blocked in, without which the join could wait forever.
    shutdown(socket, SHUT_RDWR);
    thread.join();
    close(socket);
  }
}

void LoopbackServer::Serve(int socket) {
  auto* tls = _tls ? SSL_new(_tls) : nullptr;
  Peer peer(socket, tls);
  // With TLS the script runs after a successful handshake; a client that rejects the certificate
  // never reaches it.
  if (!tls || (SSL_set_fd(tls, socket) && SSL_accept(tls) == 1)) _script(peer);
  SSL_free(tls);
  // Tells the client that the connection is over; Accept closes the descriptor later.
  shutdown(socket, SHUT_RDWR);
}

}  // namespace engine
