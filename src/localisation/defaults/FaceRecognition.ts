/**
 * English texts that take a person through face recognition: camera and storage access, taking
 * pictures, sending them to the manager for approval, and deleting the data again. The three
 * pictures that str_NeedToTakePictures announces go with the three directions to look in: at the
 * camera, to the left and to the right.
 */
export const FaceRecognition = {
  str_NeedToTakePictures: 'You will need to take three pictures',
  str_LookAtCamera: 'Look directly at the camera',
  str_FaceRecognitionDescription:
    'Face recognition works with your device’s camera. To set up, your photo will need to be taken and verified by your manager',
  btn_SetUpFaceRecognition: 'Set up Face Recognition',
  str_LookToLeft: 'Look slightly to the left',
  str_SendForApproval: 'You are about to send the below files to your manager for approval',
  msg_CameraRequired: 'Face recognition functionality requires camera access',
  str_FaceWithinFrame: 'Make sure your face is within camera frame.',
  msg_ImagesSentToManager:
    'Your images have been sent to your manager. Once they are approved, you will be able to use face recognition in Kestrowane.',
  ttl_FaceRecognition: 'Face recognition',
  str_LookToRight: 'Look slightly to your right',
  msg_StorageRequired: 'Face recognition functionality requires storage access',
  dlg_DeleteAllData: 'Do you want to delete all your data associated with your face recognition?',
  btn_DeleteData: 'Delete data',
  btn_KeepData: 'Keep data',
};
