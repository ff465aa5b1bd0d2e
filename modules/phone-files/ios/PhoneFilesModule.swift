import ExpoModulesCore
import QuickLook

public class PhoneFilesModule: Module {
  // The viewer doesn't keep its source alive.
  private var source: PreviewSource?

  public func definition() -> ModuleDefinition {
    Name("PhoneFiles")

    AsyncFunction("preview") { (url: URL) in
      guard QLPreviewController.canPreview(url as NSURL),
        let presenter = appContext?.utilities?.currentViewController()
      else {
        throw Exception(name: "NotShown", description: "Nothing on this phone can show the file")
      }
      let source = PreviewSource(url)
      self.source = source
      let viewer = QLPreviewController()
      viewer.dataSource = source
      presenter.present(viewer, animated: true)
    }
    .runOnQueue(.main)
  }
}

private final class PreviewSource: NSObject, QLPreviewControllerDataSource {
  private let url: URL

  init(_ url: URL) {
    self.url = url
  }

  func numberOfPreviewItems(in controller: QLPreviewController) -> Int {
    return 1
  }

  func previewController(_ controller: QLPreviewController, previewItemAt index: Int) -> QLPreviewItem {
    return url as NSURL
  }
}
