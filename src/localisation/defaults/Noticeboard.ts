/**
 * English texts for active and past notices, and for the locations and departments they concern.
 */
export const Noticeboard = {
  ttl_Noticeboard: 'Noticeboard',
  ttl_Notice: 'Notice',
  tab_Active: 'Active',
  tab_Past: 'Past',
  str_NoAttachments: 'No attachments',
  lbl_Locations: 'Locations',
  lbl_Departments: 'Departments',
  str_AllLocations: 'All Locations',
  str_AllDepartments: 'All Departments',
};
