package expo.modules.phonefiles

import android.content.ContentResolver
import android.content.ContentValues
import android.net.Uri
import android.os.Build
import android.os.Environment
import android.provider.MediaStore
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File

class PhoneFilesModule : Module() {
  private val resolver: ContentResolver
    get() = appContext.reactContext?.contentResolver ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("PhoneFiles")

    AsyncFunction("saveToDownloads") { path: String, name: String, mime: String ->
      val source = File(requireNotNull(Uri.parse(path).path))
      val saved = if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) share(source, name, mime) else copy(source, name, mime)
      saved.toString()
    }
  }

  /** The system gives a taken name a number. */
  private fun share(source: File, name: String, mime: String): Uri {
    val values = ContentValues().apply {
      put(MediaStore.MediaColumns.DISPLAY_NAME, name)
      put(MediaStore.MediaColumns.MIME_TYPE, mime)
      put(MediaStore.MediaColumns.IS_PENDING, 1)
    }
    val uri = resolver.insert(MediaStore.Downloads.EXTERNAL_CONTENT_URI, values) ?: throw NotSaved()
    try {
      val target = resolver.openOutputStream(uri) ?: throw NotSaved()
      target.use { output -> source.inputStream().use { it.copyTo(output) } }
      resolver.update(uri, ContentValues().apply { put(MediaStore.MediaColumns.IS_PENDING, 0) }, null, null)
      return uri
    } catch (error: Exception) {
      resolver.delete(uri, null, null)
      throw error
    }
  }

  /** Up to Android 9 the folder is an ordinary one, and needs the storage permission. */
  @Suppress("DEPRECATION")
  private fun copy(source: File, name: String, mime: String): Uri {
    val folder = Environment.getExternalStoragePublicDirectory(Environment.DIRECTORY_DOWNLOADS)
    folder.mkdirs()
    val wanted = File(name)
    val names = generateSequence(0) { it + 1 }.map { number ->
      val ending = wanted.extension.let { if (it.isEmpty()) "" else ".$it" }
      if (number == 0) name else "${wanted.nameWithoutExtension} ($number)$ending"
    }
    val target = names.map { File(folder, it) }.first { !it.exists() }
    source.copyTo(target)
    val values = ContentValues().apply {
      put(MediaStore.MediaColumns.DATA, target.path)
      put(MediaStore.MediaColumns.MIME_TYPE, mime)
    }
    return resolver.insert(MediaStore.Files.getContentUri("external"), values) ?: throw NotSaved()
  }
}

private class NotSaved : CodedException("The file could not be saved among the downloads")
