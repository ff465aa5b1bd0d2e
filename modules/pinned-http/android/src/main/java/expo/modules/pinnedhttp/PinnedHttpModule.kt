package expo.modules.pinnedhttp

import android.os.SystemClock
import android.util.Base64
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record
import java.io.IOException
import java.io.InterruptedIOException
import java.net.SocketTimeoutException
import java.security.cert.CertificateException
import java.security.cert.CertificateFactory
import java.util.concurrent.TimeUnit
import javax.net.ssl.SSLPeerUnverifiedException
import okhttp3.Call
import okhttp3.Callback
import okhttp3.CertificatePinner
import okhttp3.Headers.Companion.toHeaders
import okhttp3.HttpUrl
import okhttp3.HttpUrl.Companion.toHttpUrl
import okhttp3.OkHttpClient
import okhttp3.Request
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

class RequestOptions : Record {
  @Field var method: String = "GET"
  @Field var headers: Map<String, String> = emptyMap()
  @Field var body: String? = null
  @Field var certificates: List<String> = emptyList()
  @Field var timeoutMs: Double = 60000.0
}

/** Goes out once: after a cut connection the client would else send it again by itself, and start a shift twice. */
private class TextBody(text: String) : RequestBody() {
  private val bytes = text.toByteArray()

  override fun contentType() = null
  override fun contentLength() = bytes.size.toLong()
  override fun isOneShot() = true
  override fun writeTo(sink: BufferedSink) {
    sink.write(bytes)
  }
}

/** A connection can die without a word, and only an unanswered ping keeps it from taking the next request too. */
private fun OkHttpClient.Builder.buildWithPings(seconds: Long) = pingInterval(seconds, TimeUnit.SECONDS).build()

class PinnedHttpModule : Module() {
  // All clients made from this one share its connections; one with other pins never takes another's.
  private val client = OkHttpClient.Builder().buildWithPings(5)

  init {
    // Uploads and downloads go through clients of the toolkit, which it makes later than this module. A ping waits there
    // behind the file, and on a slow line for longer than those of the others may.
    OkHttpClientProvider.setOkHttpClientFactory { OkHttpClientProvider.createClientBuilder().buildWithPings(30) }
  }

  override fun definition() = ModuleDefinition {
    Name("PinnedHttp")

    AsyncFunction("request") { url: String, options: RequestOptions, promise: Promise ->
      try {
        val address = url.toHttpUrl()
        clientFor(address, options).newCall(requestOf(address, options)).enqueue(answer(promise))
      } catch (error: Exception) {
        promise.resolve(failure(error))
      }
    }
  }

  private fun clientFor(address: HttpUrl, options: RequestOptions): OkHttpClient {
    val timeout = options.timeoutMs.toLong()
    val end = SystemClock.elapsedRealtime() + timeout
    val builder = client.newBuilder()
      .connectTimeout(timeout, TimeUnit.MILLISECONDS)
      .readTimeout(timeout, TimeUnit.MILLISECONDS)
      .writeTimeout(timeout, TimeUnit.MILLISECONDS)
      .callTimeout(timeout, TimeUnit.MILLISECONDS)
      // Those stand still while the phone sleeps. A shift must not start hours later, when a connection comes about.
      .addNetworkInterceptor { chain ->
        if (SystemClock.elapsedRealtime() > end) throw SocketTimeoutException("The phone slept")
        chain.proceed(chain.request())
      }
    if (options.certificates.isNotEmpty()) {
      val factory = CertificateFactory.getInstance("X.509")
      val pins = options.certificates.map {
        CertificatePinner.pin(factory.generateCertificate(Base64.decode(it, Base64.DEFAULT).inputStream()))
      }
      // Another host would not be pinned.
      builder.followRedirects(false)
        .certificatePinner(CertificatePinner.Builder().add(address.host, *pins.toTypedArray()).build())
    }
    return builder.build()
  }

  private fun requestOf(address: HttpUrl, options: RequestOptions): Request {
    val needsBody = options.method in listOf("POST", "PUT", "PATCH")
    val text = options.body ?: if (needsBody) "" else null
    return Request.Builder()
      .url(address)
      .headers(options.headers.toHeaders())
      .method(options.method, text?.let { TextBody(it) })
      .build()
  }

  private fun answer(promise: Promise) = object : Callback {
    override fun onResponse(call: Call, response: Response) {
      val result = try {
        response.use { mapOf("status" to it.code, "body" to (it.body?.string() ?: ""), "error" to null) }
      } catch (error: IOException) {
        failure(error)
      }
      promise.resolve(result)
    }

    override fun onFailure(call: Call, e: IOException) = promise.resolve(failure(e))
  }

  private fun failure(error: Exception): Map<String, Any?> {
    val isCertificate = generateSequence<Throwable>(error) { it.cause }
      .any { it is SSLPeerUnverifiedException || it is CertificateException }
    val message = when {
      // A connection cut while it was being set up fails with the same class, but says nothing of certificates.
      isCertificate -> "javax.net.ssl.SSLHandshakeException: ${error.message}"
      error is InterruptedIOException -> "java.net.SocketTimeoutException: ${error.message}"
      else -> "Network request failed: ${error.message}"
    }
    return mapOf("status" to 0, "body" to "", "error" to message)
  }
}
