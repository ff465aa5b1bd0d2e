import ExpoModulesCore
import Foundation

struct RequestOptions: Record {
  @Field var method: String = "GET"
  @Field var headers: [String: String] = [:]
  @Field var body: String?
  @Field var certificates: [String] = []
  @Field var timeoutMs: Double = 60000
}

public class PinnedHttpModule: Module {
  private let lock = NSLock()
  // A session keeps its connections, so each set of certificates has its own, and each time limit: the session's
  // would else hold, which is a minute.
  private var sessions: [[String]: URLSession] = [:]

  public func definition() -> ModuleDefinition {
    Name("PinnedHttp")

    AsyncFunction("request") { (address: String, options: RequestOptions, promise: Promise) in
      guard let url = URL(string: address) else {
        promise.resolve(failure("The address is not valid"))
        return
      }
      let timeout = options.timeoutMs / 1000
      var request = URLRequest(url: url, timeoutInterval: timeout)
      request.httpMethod = options.method
      request.allHTTPHeaderFields = options.headers
      request.httpBody = options.body?.data(using: .utf8)

      session(options.certificates, timeout).dataTask(with: request) { data, response, error in
        if let response = response as? HTTPURLResponse, error == nil {
          let body = String(decoding: data ?? Data(), as: UTF8.self)
          promise.resolve(["status": response.statusCode, "body": body, "error": NSNull()] as [String: Any])
        } else {
          promise.resolve(failure(message(of: error)))
        }
      }.resume()
    }
  }

  private func session(_ certificates: [String], _ timeout: TimeInterval) -> URLSession {
    lock.lock()
    defer { lock.unlock() }
    let key = certificates + [String(timeout)]
    if let session = sessions[key] {
      return session
    }
    let delegate = certificates.isEmpty ? nil : PinningDelegate(certificates)
    let configuration = URLSessionConfiguration.ephemeral
    configuration.timeoutIntervalForRequest = timeout
    // The Android side counts the whole request, too.
    configuration.timeoutIntervalForResource = timeout
    // The Android side keeps neither. A cookie or an old answer could outlive the person it was meant for.
    configuration.httpShouldSetCookies = false
    configuration.httpCookieAcceptPolicy = .never
    configuration.urlCache = nil
    let session = URLSession(configuration: configuration, delegate: delegate, delegateQueue: nil)
    sessions[key] = session
    return session
  }
}

private func failure(_ message: String) -> [String: Any] {
  return ["status": 0, "body": "", "error": message]
}

/// The system's own messages come in the phone's language; the app tells failures apart by these.
private func message(of error: Error?) -> String {
  switch (error as? URLError)?.code {
  case .timedOut:
    return "The request timed out."
  // Only a refused certificate cancels a request.
  case .cancelled, .serverCertificateUntrusted, .serverCertificateHasBadDate, .serverCertificateNotYetValid,
    .serverCertificateHasUnknownRoot:
    return "The certificate for this server is invalid."
  default:
    return error?.localizedDescription ?? "Network request failed"
  }
}

/// Goes on only when the server's chain is valid and holds the key of one of the certificates.
private final class PinningDelegate: NSObject, URLSessionTaskDelegate {
  private let keys: Set<Data>

  init(_ certificates: [String]) {
    keys = Set(certificates.compactMap { text in
      Data(base64Encoded: text)
        .flatMap { SecCertificateCreateWithData(nil, $0 as CFData) }
        .flatMap(publicKey)
    })
  }

  func urlSession(
    _ session: URLSession,
    didReceive challenge: URLAuthenticationChallenge,
    completionHandler: @escaping (URLSession.AuthChallengeDisposition, URLCredential?) -> Void
  ) {
    guard challenge.protectionSpace.authenticationMethod == NSURLAuthenticationMethodServerTrust,
      let trust = challenge.protectionSpace.serverTrust
    else {
      completionHandler(.performDefaultHandling, nil)
      return
    }
    let chain = SecTrustEvaluateWithError(trust, nil) ? SecTrustCopyCertificateChain(trust) as? [SecCertificate] : nil
    if (chain ?? []).compactMap(publicKey).contains(where: keys.contains) {
      completionHandler(.useCredential, URLCredential(trust: trust))
    } else {
      completionHandler(.cancelAuthenticationChallenge, nil)
    }
  }

  func urlSession(
    _ session: URLSession,
    task: URLSessionTask,
    willPerformHTTPRedirection response: HTTPURLResponse,
    newRequest request: URLRequest,
    completionHandler: @escaping (URLRequest?) -> Void
  ) {
    // The Android side doesn't follow either.
    completionHandler(nil)
  }
}

private func publicKey(_ certificate: SecCertificate) -> Data? {
  return SecCertificateCopyKey(certificate).flatMap { SecKeyCopyExternalRepresentation($0, nil) as Data? }
}
